import type { Optional } from 'brindo/primitives'
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import { platformFontWeightMedium } from '../theme/constants'
import { useChatTheme } from '../theme/theme_context'
import { tokens } from '../theme/tokens'
import { IconButton } from './buttons/icon_button'
import { Icon } from './icon'
import { Image } from './image'
import { Spinner } from './spinner'
import { Text } from './text'

type PreviewProps = Optional<{
  onRemovePress: () => void
  /** For a failed one: a press anywhere on it. */
  onRetryPress: () => void
  loading: boolean
  error: boolean
  hideRemoveButton: boolean
}>

const imageSizes = { sm: { side: 60, loader: 20, mark: 10 }, md: { side: 80, loader: 24, mark: 12 } }

type ImageAttachmentPreviewProps = PreviewProps &
  Optional<{ uri: string; fileName: string; size: keyof typeof imageSizes }>

export function ImageAttachmentPreview({
  uri,
  fileName = '',
  size = 'md',
  loading,
  error,
  onRetryPress,
  ...remove
}: ImageAttachmentPreviewProps) {
  const { side, loader, mark } = imageSizes[size]
  return (
    <View style={[styles.box, useBorder(error), { width: side, height: side }]}>
      <RemoveButton {...remove} label="Remove image attachment" of={fileName} style={styles.floating} />
      <Image
        source={{ uri }}
        alt={`Attached ${fileName}`}
        resizeMode="cover"
        loading={loading}
        loaderSize={loader}
        wrapperStyle={styles.picture}
        style={error && styles.dimmed}
      />
      {error && <ErrorMark fontSize={mark} of={fileName} onRetryPress={onRetryPress} />}
    </View>
  )
}

type VideoAttachmentPreviewProps = PreviewProps & Optional<{ name: string; duration: string }>

export function VideoAttachmentPreview({
  name = '',
  duration,
  loading,
  error,
  onRetryPress,
  ...remove
}: VideoAttachmentPreviewProps) {
  const { colors } = useChatTheme()
  const tile = [styles.box, styles.tile, useBorder(error), { backgroundColor: colors.fillColorNeutral070 }]
  const removeButton = <RemoveButton {...remove} label="Remove video attachment" of={name} style={styles.atTop} />
  if (loading)
    return (
      <View style={tile}>
        <Spinner size={20} style={StyleSheet.absoluteFill} />
        {removeButton}
      </View>
    )

  const color = error ? colors.textColorDefaultDisabled : colors.textColorDefaultPrimary
  return (
    <View style={tile}>
      <View style={styles.content}>
        <Icon name="general.outlinedVideoFile" size={18} color={error ? colors.iconColorDefaultDisabled : undefined} />
        <View style={styles.lines}>
          <Text
            variant="tertiary"
            numberOfLines={1}
            accessibilityLabel={`Video attachment: ${name}`}
            style={{ color, fontWeight: platformFontWeightMedium }}
          >
            {name}
          </Text>
          {!!duration && (
            <Text variant="tertiary" numberOfLines={1} accessibilityLabel={`Duration: ${duration}`} style={{ color }}>
              {duration}
            </Text>
          )}
        </View>
      </View>
      {removeButton}
      {error && <ErrorMark fontSize={10} of={name} onRetryPress={onRetryPress} />}
    </View>
  )
}

function useBorder(error: boolean | undefined): ViewStyle {
  const { colors } = useChatTheme()
  return error
    ? { borderWidth: 2, borderColor: colors.statusErrorBorder }
    : { borderWidth: 1, borderColor: colors.borderColorDefaultBase }
}

function RemoveButton({
  hideRemoveButton,
  onRemovePress,
  label,
  of,
  style,
}: PreviewProps & { label: string; of: string; style: ViewStyle }) {
  const backgroundColor = useChatTheme().colors.fillColorNeutral050Base
  if (hideRemoveButton) return null
  return (
    <IconButton
      name="general.x"
      size="xxs"
      accessibilityLabel={label}
      accessibilityValue={{ text: of }}
      // More would reach the middle of a small picture.
      hitSlop={4}
      onPress={() => onRemovePress?.()}
      style={[styles.chip, { backgroundColor }, style]}
    />
  )
}

function ErrorMark({ fontSize, of, onRetryPress }: PreviewProps & { fontSize: number; of: string }) {
  const backgroundColor = useChatTheme().colors.statusErrorBorder
  const mark = (
    <View style={[styles.mark, { backgroundColor }]}>
      <Icon name="general.exclamationTriangle" style={{ fontSize, color: tokens.colorNeutral100White, left: 1 }} />
    </View>
  )
  if (!onRetryPress) return mark
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Upload again"
      accessibilityValue={{ text: of }}
      onPress={onRetryPress}
      style={StyleSheet.absoluteFill}
    >
      {mark}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, overflow: 'hidden' },
  picture: { flex: 1 },
  dimmed: { opacity: 0.5 },
  tile: {
    height: 60,
    minWidth: 150,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    gap: 8,
    padding: 4,
  },
  content: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  lines: { flexShrink: 1 },
  chip: { width: 20, height: 20, borderRadius: 16 },
  floating: { position: 'absolute', top: 4, right: 4, zIndex: 1 },
  atTop: { alignSelf: 'flex-start', marginLeft: 'auto', zIndex: 1 },
  mark: { position: 'absolute', bottom: 0, right: 0, padding: 4, borderTopStartRadius: 8 },
})
