import { Heading, Icon, platformMargin, space, Text, useIsCramped, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { Platform, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { LottieLoader } from '@/ui-foundation/lottie_loader'
import { Modal } from '@/ui-foundation/modal/modal'

export const Loader = () => (
  <Modal.Content style={styles.centred}>
    <LottieLoader style={styles.loader} />
  </Modal.Content>
)

export const RenderHeader = ({ title }: { title: string }) => (
  <>
    <Heading settings accessibilityRole="header" style={styles.header}>
      {title}
    </Heading>
    <ItemSeparator leftPadded={false} />
  </>
)

/** One line of the editor, with its controls side by side where there is room for that. */
export function EditorRow({ children }: { children: ReactNode }) {
  const { surface1, borderContrastLow } = useTheme()
  const isCramped = useIsCramped()
  return (
    <View
      style={[styles.row, !isCramped && styles.line, { backgroundColor: surface1, borderColor: borderContrastLow }]}
    >
      {children}
    </View>
  )
}

export function Divider() {
  const { borderContrastLow } = useTheme()
  return <View style={{ minWidth: 1, minHeight: 1, backgroundColor: borderContrastLow }} />
}

interface SelectControlProps {
  label: string
  text: string
  icon?: ReactNode
  isError?: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

export function SelectControl({ label, text, icon, isError, onPress, style }: SelectControlProps) {
  const { iconContrastLow, textError } = useTheme()
  const isCramped = useIsCramped()
  return (
    <TouchableOpacity
      // VoiceOver has no word for a combobox.
      accessibilityRole={Platform.OS === 'ios' ? 'button' : 'combobox'}
      accessibilityLabel={label}
      accessibilityValue={{ text }}
      onPress={onPress}
      style={[controlShape, style, isCramped && { flexBasis: 'auto' }]}
    >
      {icon}
      <Text
        numberOfLines={isCramped ? undefined : 1}
        ellipsizeMode="middle"
        style={[styles.text, isError && { color: textError }]}
      >
        {text}
      </Text>
      <Icon name="general#down-chevron" size={14} style={{ color: iconContrastLow }} />
    </TouchableOpacity>
  )
}

export const controlShape: ViewStyle = {
  flex: 1,
  flexDirection: 'row',
  alignItems: 'center',
  gap: space(1),
  minHeight: 50,
  paddingHorizontal: platformMargin,
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  loader: { width: 136, height: 136 },
  header: { marginTop: space(2) },
  row: { borderBottomWidth: 1 },
  line: { flexDirection: 'row' },
  text: { flex: 1 },
})
