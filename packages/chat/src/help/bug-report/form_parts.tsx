import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { TextInlineButton } from '../../display/buttons/text_inline_button'
import { MultilineInput } from '../../display/multiline_input'
import { Text, type TextVariant } from '../../display/text'
import { openInBrowser } from '../../host/web_addresses'
import { useChatTheme } from '../../theme/theme_context'

const LONGEST_ANSWER = 2000
const COUNTED_FROM = 1900

export const useFieldFrame = () => [formStyles.frame, { borderColor: useChatTheme().colors.borderColorDefaultBase }]

export const RequiredField = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={formStyles.field}>
    <Text>
      {label} <Text style={{ color: useChatTheme().colors.statusErrorText }}>*</Text>
    </Text>
    {children}
  </View>
)

export const Question = ({
  label,
  value,
  onChange,
}: {
  label: string
  value: string
  onChange: (value: string) => void
}) => (
  <RequiredField label={label}>
    <MultilineInput
      accessibilityLabel={label}
      placeholder="Description"
      maxLength={LONGEST_ANSWER}
      value={value}
      onChangeText={onChange}
      style={[useFieldFrame(), formStyles.answer]}
    />
    {value.length >= COUNTED_FROM && <Text variant="footnote">{`${value.length}/${LONGEST_ANSWER}`}</Text>}
  </RequiredField>
)

export const WebLink = ({
  address,
  variant = 'footnote',
  children,
}: {
  address: string
  variant?: TextVariant
  children: string
}) => (
  <TextInlineButton variant={variant} accessibilityRole="link" onPress={() => openInBrowser(address)}>
    {children}
  </TextInlineButton>
)

export const formStyles = StyleSheet.create({
  field: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  frame: { borderWidth: 1, borderRadius: 4, padding: 12 },
  answer: { minHeight: 96, maxHeight: 240 },
})
