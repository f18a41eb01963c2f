import { colors, Heading, Image, platformMargin, space, tabBarHeight, useTheme } from 'brindo'
import { StyleSheet, type TextStyle, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { extractKeyFromImageUrl } from '@/core-services/requests/utilities'
import { useWindowDimensions } from '@/platform/device/display'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { usePicture } from '@/ui-foundation/pictures/use_picture'
import { BlockButton } from './block_button'
import { flexSide, type Position } from './block_looks'

interface SectionHeaderAttributes {
  background_image_enabled?: boolean
  background_image_url?: string | null
  height?: string
  callout_text_enabled?: boolean
  callout_text?: string
  callout_text_color?: string
  callout_position?: Position | null
  callout_button_enabled?: boolean
  callout_button_text?: string
  callout_link_url?: string | null
}

interface SectionHeaderBlockProps {
  attributes: SectionHeaderAttributes
  isFirstBlock: boolean
  nextBlockIsSectionHeader: boolean
}

/** Begins a part of the page, across the whole window. */
export function SectionHeaderBlock({
  attributes: written,
  isFirstBlock,
  nextBlockIsSectionHeader,
}: SectionHeaderBlockProps) {
  const { picture, onError } = usePicture(written.background_image_url)
  const isBroken = !!written.background_image_url && !picture
  const attributes = isBroken ? { ...written, background_image_enabled: false } : written
  const { width } = useWindowDimensions()
  const minHeight = useSectionHeight(attributes)
  const { background_image_enabled, callout_position } = attributes
  return (
    <View
      style={[
        styles.section,
        { width, minHeight, marginBottom: nextBlockIsSectionHeader ? 0 : 20 },
        isFirstBlock && styles.atTheTop,
      ]}
    >
      {background_image_enabled && picture && (
        <Image
          source={{ uri: picture, cacheKey: extractKeyFromImageUrl(picture) || picture }}
          resizeMode="cover"
          onError={onError}
          style={styles.picture}
        />
      )}
      <View style={{ alignItems: flexSide(callout_position) }}>
        <Callout {...attributes} />
      </View>
    </View>
  )
}

/** With a picture a third of the window, or what is left of it below the header and a bit. Long texts need more. */
function useSectionHeight({ background_image_enabled, height }: SectionHeaderAttributes): number | undefined {
  const window = useWindowDimensions()
  const headerHeight = useHeaderHeight()
  if (!background_image_enabled) return undefined
  return height === 'regular' ? window.height / 3 : window.height - headerHeight - tabBarHeight - 56
}

function Callout(attributes: SectionHeaderAttributes) {
  const { callout_text_enabled, callout_text, callout_position } = attributes
  const { callout_button_enabled, callout_button_text, callout_link_url } = attributes
  const look = useCalloutLook(attributes)
  return (
    <>
      {callout_text_enabled && (
        <Heading
          level={1}
          style={[look, { textAlign: callout_position ?? 'left' }, callout_button_enabled && styles.aboveButton]}
        >
          {callout_text}
        </Heading>
      )}
      {callout_button_enabled && (
        <BlockButton
          text={callout_button_text}
          accessibilityRole="link"
          onPress={() => callout_link_url && proposeVisit(callout_link_url)}
        />
      )}
    </>
  )
}

function useCalloutLook({ background_image_enabled, callout_text_color }: SectionHeaderAttributes): TextStyle {
  const { name, text1 } = useTheme()
  if (!background_image_enabled) return { color: text1, fontWeight: name === 'light' ? '700' : '600' }
  return callout_text_color === 'light'
    ? { color: colors.staticGray100, fontWeight: '600' }
    : { color: colors.staticGray0, fontWeight: '700' }
}

const styles = StyleSheet.create({
  section: {
    marginHorizontal: -platformMargin,
    padding: platformMargin,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  atTheTop: { marginTop: -platformMargin },
  // Behind the callout, unlike other pictures.
  picture: { ...StyleSheet.absoluteFill, zIndex: 0, backgroundColor: colors.staticGray100 },
  aboveButton: { marginBottom: space(2) },
})
