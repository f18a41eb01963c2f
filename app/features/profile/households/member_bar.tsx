import { Avatar, platformMargin, ScrollView, space, spokenTabs, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { initials } from '@/core-services/session/person_names'
import type { PersonRecord } from '@/core-services/session/person_record'
import { PickerAddMemberButton } from './add_member_buttons'
import type { MemberTemplate } from './member_addition'

interface MemberBarProps {
  members: PersonRecord[]
  selectedId: string
  onSelect: (id: string) => void
  /** Brings the add button. */
  onAddMember: ((template: MemberTemplate) => void) | undefined
}

export function MemberBar({ members, selectedId, onSelect, onAddMember }: MemberBarProps) {
  const { surface0, emerald, borderContrastLow } = useTheme()
  return (
    <View style={[styles.bar, { backgroundColor: surface0, borderColor: borderContrastLow }]}>
      <ScrollView
        horizontal
        {...spokenTabs}
        aria-label="Members"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.tabs}
      >
        {members.map((member) => (
          <TouchableOpacity
            key={member.id}
            accessibilityRole="tab"
            accessibilityLabel={member.attributes['name']}
            aria-selected={member.id === selectedId}
            onPress={() => onSelect(member.id)}
            style={[styles.tab, { borderColor: member.id === selectedId ? emerald : 'transparent' }]}
          >
            <Avatar size={36} image={member.attributes['avatar_url']} text={initials(member)} />
          </TouchableOpacity>
        ))}
      </ScrollView>
      {onAddMember && (
        <View style={[styles.add, { borderColor: borderContrastLow }]}>
          <PickerAddMemberButton onAddMember={onAddMember} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  tabs: { paddingHorizontal: platformMargin - space(1) },
  tab: { paddingHorizontal: space(1), paddingTop: space(1.5), paddingBottom: space(1), borderBottomWidth: 4 },
  add: { borderLeftWidth: 1, paddingHorizontal: space(1) },
})
