import type { ReactNode } from 'react'
import {
  type AccessibilityValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewStyle,
} from 'react-native'
import { phone, useIsCramped, usePageSize } from '../host'
import { getColumnWidth } from '../layout'
import type { Optional } from '../optional'
import { Image, type ResizeMode } from '../pictures/image'
import { Heading, type HeadingProps, Text, type TextProps } from '../text/typography'
import { useTheme } from '../theme/theme_context'
import { Badge, type BadgeProps } from './badge'

type CardBadge = Pick<BadgeProps, 'theme' | 'label'>
/** Lets callers write `isFull && { label: 'Full' }`. */
type MaybeBadge = CardBadge | false | '' | null | undefined

export type CardProps = Optional<{
  width: number
  /** A small picture at the left in place of a large one on top. */
  secondary: boolean
  hideBorder: boolean
  image: string
  imageStyle: StyleProp<ViewStyle>
  resizeMode: ResizeMode
  /** Stands where the picture would, when there is none. */
  placeholder: ReactNode
  placeholderStyle: StyleProp<ViewStyle>
  heading: ReactNode
  headingLines: number
  headingStyle: StyleProp<TextStyle>
  headingWrapperStyle: StyleProp<ViewStyle>
  leftItem: ReactNode
  leftItemStyle: StyleProp<ViewStyle>
  description: ReactNode
  footnote: ReactNode
  children: ReactNode
  badge: MaybeBadge | MaybeBadge[]
  onPress: TouchableOpacityProps['onPress']
  style: StyleProp<ViewStyle>
  testID: string
  accessibilityLabel: string
  accessibilityValue: AccessibilityValue
}>

export function Card({ secondary = false, badge, ...props }: CardProps) {
  const { heading, headingLines = 3, leftItem, description, footnote } = props
  const page = usePageSize()
  const width = props.width ?? getColumnWidth({ containerWidth: page.width })
  const isStacked = useIsCramped() && secondary
  return (
    <TouchableOpacity
      onPress={props.onPress}
      testID={props.testID}
      accessibilityRole="link"
      accessibilityLabel={props.accessibilityLabel}
      accessibilityValue={props.accessibilityValue}
      style={[
        secondary ? styles.secondary : [styles.primary, { width }, !props.width && styles.notWider],
        isStacked && styles.stacked,
        props.style,
      ]}
    >
      {!secondary && !props.hideBorder && <CardBorder />}
      <CardVisual {...props} secondary={secondary} width={width} />
      <View style={[styles.details, secondary ? !isStacked && styles.secondaryDetails : styles.primaryDetails]}>
        {(heading || leftItem) && (
          <View style={[styles.headingRow, props.headingWrapperStyle]}>
            {leftItem && <View style={props.leftItemStyle}>{leftItem}</View>}
            <CardHeading numberOfLines={headingLines} style={props.headingStyle}>
              {heading}
            </CardHeading>
          </View>
        )}
        {description && <CardDescription>{description}</CardDescription>}
        {footnote && <CardHeadingUppercase>{footnote}</CardHeadingUppercase>}
        {props.children}
        <CardBadges badge={badge} />
      </View>
    </TouchableOpacity>
  )
}

function CardBorder() {
  const { tint10 } = useTheme()
  return <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.border, { borderColor: tint10 }]} />
}

/** 16 by 9; on a secondary card a third as large. */
function CardVisual({ width, ...props }: CardProps & { width: number }) {
  const { secondary, hideBorder, image, placeholder } = props
  const { surface3 } = useTheme()

  if (image) {
    const height = Math.floor(width * 0.5625)
    const hairline = phone() === 'ios' ? 1 : 0
    return (
      <Image
        source={{ uri: image }}
        resizeMode={props.resizeMode}
        style={[
          styles.visual,
          !secondary && !hideBorder && styles.squareBottom,
          secondary
            ? { width: width / 3, height: height / 3 - hairline, marginRight: 12 }
            : { width: '100%', height: height - hairline },
          props.imageStyle,
        ]}
      />
    )
  }
  if (!placeholder) return null
  return (
    <View
      style={[
        styles.visual,
        styles.placeholder,
        { backgroundColor: surface3 },
        !secondary && styles.squareBottom,
        props.placeholderStyle,
        secondary
          ? { width: width / 3, height: (width / 3) * 0.5625, marginRight: 12 }
          : { width: '100%', height: width * 0.5625 },
      ]}
    >
      {placeholder}
    </View>
  )
}

function CardBadges({ badge }: Pick<CardProps, 'badge'>) {
  const badges = [badge].flat().filter((entry): entry is CardBadge => Boolean(entry))
  if (badges.length === 0) return null
  return (
    <View style={styles.badges}>
      {badges.map(({ theme, label }) => (
        <Badge key={`${theme} ${label}`} theme={theme} textStyle={{ fontSize: 12 }}>
          {label}
        </Badge>
      ))}
    </View>
  )
}

export const CardHeading = ({ style, ...props }: HeadingProps) => (
  <Heading level={3} {...props} style={[{ fontSize: 16, fontWeight: '600', flexShrink: 1 }, style]} />
)

export const CardHeadingUppercase = ({ style, ...props }: HeadingProps) => (
  <Heading level={4} {...props} style={[{ fontSize: 12, fontWeight: '600' }, style]} />
)

export const CardDescription = ({ style, ...props }: TextProps) => <Text {...props} style={[{ fontSize: 13 }, style]} />

Card.Heading = CardHeading
Card.HeadingUppercase = CardHeadingUppercase
Card.Description = CardDescription

const styles = StyleSheet.create({
  primary: { borderRadius: 8, overflow: 'hidden' },
  notWider: { maxWidth: '100%' },
  secondary: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    flexGrow: 1,
    flexShrink: 1,
  },
  stacked: { flexDirection: 'column', gap: 8 },
  border: { borderWidth: 1, borderRadius: 8, opacity: 0.08, zIndex: 10 },
  // Under the border, unlike other pictures.
  visual: { borderRadius: 8, zIndex: 0 },
  squareBottom: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  placeholder: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center' },
  details: { gap: 12 },
  primaryDetails: { padding: 12 },
  secondaryDetails: { flex: 1 },
  headingRow: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    gap: 8,
    width: '100%',
  },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
})
