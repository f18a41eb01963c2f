import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { HeaderDismissButton } from '../../display/buttons/header_buttons'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import FormSheet from '../../display/form_sheet'
import { Heading } from '../../display/heading'
import { Icon } from '../../display/icon'
import { PressableRow } from '../../display/pressable_row'
import { SafeAreaModal } from '../../display/safe_area_modal'
import { Text } from '../../display/text'
import { useChatTheme } from '../../theme/theme_context'
import { BugType } from './bug_report'
import { formStyles, RequiredField, useFieldFrame } from './form_parts'

export function BugTypeField({ value, onChange }: { value: string; onChange: (value: string) => void }) {
  const { colors } = useChatTheme()
  const [isOpen, setIsOpen] = useState(false)
  const close = () => setIsOpen(false)
  return (
    <RequiredField label="Where did you experience the issue?">
      <PlatformPressable
        accessibilityRole="button"
        onPress={() => setIsOpen(true)}
        style={[useFieldFrame(), formStyles.row]}
      >
        <Text style={styles.chosen}>{value}</Text>
        <Icon name="general.downChevron" />
      </PlatformPressable>
      <SafeAreaModal
        visible={isOpen}
        animationType="slide"
        presentationStyle="pageSheet"
        onRequestClose={close}
        containerStyle={{ backgroundColor: colors.surfaceColor100 }}
      >
        <FormSheet.Header>
          <HeaderDismissButton title="Cancel" onPress={close} />
          <Heading variant="h3">Select Bug Type</Heading>
          <View style={styles.spacer} />
        </FormSheet.Header>
        <ScrollView>
          {Object.values(BugType).map((label) => (
            <PressableRow
              key={label}
              text={label}
              isActive={label === value}
              iconColor={colors.statusSuccessIcon}
              onPress={() => {
                onChange(label)
                close()
              }}
            />
          ))}
        </ScrollView>
      </SafeAreaModal>
    </RequiredField>
  )
}

const styles = StyleSheet.create({ chosen: { flex: 1 }, spacer: { width: 50 } })
