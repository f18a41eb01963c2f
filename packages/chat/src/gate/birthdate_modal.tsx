import { phone } from 'brindo/host'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import FormSheet from '../display/form_sheet'
import { Text } from '../display/text'
import { chatHost } from '../host/host'
import { useChatTheme } from '../theme/theme_context'
import { today } from './age_check'
import { Card } from './card'

interface BirthdateModalProps {
  visible: boolean
  value: Date
  onChange: (date: Date) => void
  onSubmit: (date: Date) => void
  onRequestClose: () => void
  onDismiss: () => void
}

const picker = { mode: 'date', display: 'spinner', timeZone: 'UTC' } as const

export const AgeCheckSelectBirthdateModal = (props: BirthdateModalProps) =>
  phone() === 'ios' ? <IOSBirthdateModal {...props} /> : <AndroidBirthdatePicker {...props} />

function IOSBirthdateModal({ visible, value, onChange, onSubmit, onRequestClose, onDismiss }: BirthdateModalProps) {
  const { PlatformModal, DateTimePicker } = chatHost()
  const { colors } = useChatTheme()
  const [latest] = useState(today)
  const save = () => {
    onSubmit(value)
    onRequestClose()
  }
  return (
    <PlatformModal
      visible={visible}
      presentationStyle="pageSheet"
      animationType="slide"
      onRequestClose={onRequestClose}
      onDismiss={onDismiss}
    >
      <FormSheet.Root style={{ backgroundColor: colors.surfaceColor080 }}>
        <FormSheet.Header>
          <FormSheet.HeaderTitle>Your birthdate</FormSheet.HeaderTitle>
          <FormSheet.HeaderActions>
            <FormSheet.HeaderTextButton onPress={onRequestClose}>Cancel</FormSheet.HeaderTextButton>
            <FormSheet.HeaderButton title="Save" onPress={save} />
          </FormSheet.HeaderActions>
        </FormSheet.Header>
        <View style={styles.body}>
          <Card>
            <Text variant="tertiary" style={styles.label}>
              Birthdate
            </Text>
            <DateTimePicker
              {...picker}
              value={value}
              maximumDate={latest}
              themeVariant={colors.name}
              accessibilityLabel="Birthdate"
              testID="age-check-date-picker"
              onAnswer={(answer) => answer !== 'dismissed' && onChange(answer)}
            />
          </Card>
        </View>
      </FormSheet.Root>
    </PlatformModal>
  )
}

function AndroidBirthdatePicker({ visible, value, onSubmit, onRequestClose }: BirthdateModalProps) {
  const { DateTimePicker } = chatHost()
  if (!visible) return null
  return (
    <DateTimePicker
      {...picker}
      value={value}
      maximumDate={today()}
      accessibilityLabel="Birthdate"
      testID="age-check-date-picker-android"
      onAnswer={(answer) => {
        if (answer !== 'dismissed') onSubmit(answer)
        onRequestClose()
      }}
    />
  )
}

const styles = StyleSheet.create({ body: { padding: 16 }, label: { textTransform: 'uppercase' } })
