import { Heading, Icon, type IconType, space } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

export interface BlankStateProps {
  /** A ready picture. */
  icon?: ReactNode
  iconName?: string | undefined
  iconType?: IconType | undefined
  solid?: boolean | undefined
  message?: string | undefined
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Fills a list or a screen that has nothing to show. */
export function BlankState({ icon, iconName, iconType, solid, message, children, style }: BlankStateProps) {
  const { surface0, iconContrastLow, text3 } = useTheme()
  return (
    <View style={[styles.page, { backgroundColor: surface0 }, style]}>
      {icon}
      <Icon name={iconName} type={iconType} solid={solid} size={32} style={{ color: iconContrastLow }} />
      {message ? (
        <Heading level={3} style={[styles.message, { color: text3 }]}>
          {message}
        </Heading>
      ) : null}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: space(5),
    paddingHorizontal: space(5),
  },
  message: { marginTop: space(2), textAlign: 'center' },
})
