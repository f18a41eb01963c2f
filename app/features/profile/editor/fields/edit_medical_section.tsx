import { Icon, Input, space, Text, useTheme } from 'brindo'
import { useRef } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { TextOfOthers } from '../text_of_others'
import { InputWrapper, RowWrapper } from './input_wrapper'
import { type SectionProps, useAttribute } from './section_props'

export function EditMedicalSection({ draft }: SectionProps) {
  const { text3 } = useTheme()
  const input = useRef<TextInputInstance>(null)
  return (
    <RowWrapper>
      <InputWrapper label="Medical Notes" onPress={() => input.current?.focus()}>
        <View style={styles.hint}>
          <Icon name="general#info-circle" size={13} style={{ color: text3 }} />
          <Text footnote style={styles.hintText}>
            Please use a comma-separated list for brevity. Ex: Pollen, nuts, and dairy.
          </Text>
        </View>
        <Input
          ref={input}
          accessibilityLabel="Medical notes input"
          multiline
          autoCapitalize="sentences"
          value={useAttribute(draft, 'medical_notes') ?? ''}
          onChangeText={(text) => draft.onUpdateAttribute('medical_notes', text)}
        />
        <TextOfOthers texts={draft.textsOfOthers} field="medical_notes" />
      </InputWrapper>
    </RowWrapper>
  )
}

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', alignItems: 'center', gap: space(1), paddingVertical: space(0.5) },
  hintText: { flex: 1 },
})
