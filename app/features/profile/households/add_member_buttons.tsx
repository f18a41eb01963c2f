import { Button, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { offerActions } from '@/ui-foundation/offer_actions'
import { IconButton } from '../editor/icon_button'
import type { MemberTemplate } from './member_addition'

interface AddMemberProps {
  onAddMember: (template: MemberTemplate) => void
}

const adult = (): MemberTemplate => ({ attributes: {} })
const child = (): MemberTemplate => ({ attributes: { child: true } })

export function AddMemberButton({ onAddMember }: AddMemberProps) {
  return (
    <View style={styles.row}>
      <Button minor secondary maxFontSizeMultiplier={2} text="Add adult" onPress={() => onAddMember(adult())} />
      <Button minor secondary maxFontSizeMultiplier={2} text="Add child" onPress={() => onAddMember(child())} />
    </View>
  )
}

export function PickerAddMemberButton({ onAddMember }: AddMemberProps) {
  const { emerald } = useTheme()
  const title = 'Add a household member'
  const choices = [
    { label: 'Adult', action: () => onAddMember(adult()) },
    { label: 'Child', action: () => onAddMember(child()) },
  ]
  return (
    <IconButton
      icon="general#plus-circle"
      size={24}
      color={emerald}
      label={title}
      onPress={() => offerActions(choices, title)}
    />
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: space(1), marginTop: space(3) },
})
