import { Button, platformMargin, ScrollView, space, useTheme } from 'brindo'
import { useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { usePromise } from '@/core-services/app-state/use_promise'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { useWrite } from '@/core-services/query-cache/writes'
import type { PersonRecord } from '@/core-services/session/person_record'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { Alert } from '@/platform/windows/alert'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { sortProfileHouseholdMembers } from '@/ui-foundation/household_member_sorting'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useBuiltInFieldRules } from '../data/church_settings'
import { useCustomFields } from '../data/custom_field_api'
import { reloadShownProfile, useMemberRecord } from '../data/shown_profiles'
import type { EditorSection } from '../editor/profile_editing'
import { useHouseholdData } from './household_api'
import { HouseholdContact, HouseholdEditContact } from './household_contact'
import { mayEdit, mayRemove, memberLimit, memberMark } from './household_rules'
import { CardsSkeleton, HouseholdSkeleton } from './household_states'
import type { MemberTemplate } from './member_addition'
import { MemberBar } from './member_bar'
import { handleDeleteMember, memberRemoval } from './member_removal'
import { ProfileInformation } from './profile_information'
import { useHouseholdEditingEnabled } from './use_household_editing_enabled'
import { useMemberEditor } from './use_member_editor'
import { useNewMember } from './use_new_member'

/** The page begins with the person's own tab. */
const readsOfOwnTab = (personId: string) => [
  reading(useHouseholdData, { refetchOnMount: false }),
  reading(useMemberRecord, personId),
  reading(useCustomFields, personId),
]

/** One household with a tab for each member. Without a household, the person alone. */
export function HouseholdDetail({ route }: ScreenProps<'HouseholdDetail'>) {
  const me = usePersonStore('person')
  const householdId = route.params?.household_id || undefined
  return me && <HouseholdPage key={householdId} me={me} firstHouseholdId={householdId} />
}

function HouseholdPage({ me, firstHouseholdId }: { me: PersonRecord; firstHouseholdId: string | undefined }) {
  const { surface2 } = useTheme()
  const [householdId, setHouseholdId] = useState(firstHouseholdId)
  const [selectedId, setSelectedId] = useState(me.id)
  const editor = useMemberEditor()
  const newMember = useNewMember({
    failureMessage: 'There was an error adding this person to your household. Please try again.',
    onEnd: (made) => {
      setHouseholdId(made.householdId)
      if (made.personId) setSelectedId(made.personId)
    },
  })
  return (
    <View style={[styles.page, { backgroundColor: surface2 }]}>
      <ReadAhead hooks={readsOfOwnTab(me.id)} />
      <Loaded what="your household" icon="household-o" loading={<HouseholdSkeleton />}>
        <Household
          {...{ me, householdId, selectedId }}
          onSelect={setSelectedId}
          onEdit={editor.edit}
          onAdd={newMember.addMember}
        />
      </Loaded>
      {/* What is typed in them outlives a household that can't be read any more. */}
      {editor.sheet}
      {newMember.sheet}
    </View>
  )
}

interface HouseholdProps {
  me: PersonRecord
  householdId: string | undefined
  selectedId: string
  onSelect: (personId: string) => void
  onEdit: ReturnType<typeof useMemberEditor>['edit']
  onAdd: ReturnType<typeof useNewMember>['addMember']
}

function Household({ me, householdId, selectedId, onSelect, onEdit, onAdd }: HouseholdProps) {
  const navigation = useNavigation()
  const builtInFieldRules = useBuiltInFieldRules()
  const isEditingEnabled = useHouseholdEditingEnabled()
  const { households, membersByHousehold, maxHouseholdSize } = useHouseholdData({ refetchOnMount: false }).data

  // The office may have put somebody into one since the page was opened, or into another.
  const household = households.find(({ id }) => id === householdId) ?? households[0]
  const everybody = (household && membersByHousehold[household.id]) ?? []
  const members: PersonRecord[] = household
    ? sortProfileHouseholdMembers({ currentId: me.id, members: everybody })
    : [me]
  const member = members.find(({ id }) => id === selectedId) ?? me
  // The session's record may be older: who has come of age since would still be a child.
  const self = members.find(({ id }) => id === me.id) ?? me

  const title = household?.attributes.name ?? 'My profile'
  useLayoutEffect(() => navigation.setOptions({ title, headerRight: () => null }), [navigation, title])

  const pull = usePromise(() => reloadShownProfile(member.id))
  const removal = useWrite(memberRemoval(me.id), () => onSelect(me.id))

  function handleEditMember(section: EditorSection, group?: number) {
    if (mayEdit(self, member)) onEdit({ person: member, section, group })
    else Alert.alert('Error', 'You can’t edit this member.')
  }

  function handleAddMember(template: MemberTemplate) {
    const limit = memberLimit(maxHouseholdSize)
    if (members.length < limit) onAdd(template, household?.id)
    else Alert.alert('Limit reached', `You can only have ${limit} members per household.`)
  }

  return (
    <>
      <MemberBar
        members={members}
        selectedId={member.id}
        onSelect={onSelect}
        onAddMember={isEditingEnabled && !self.attributes.child ? handleAddMember : undefined}
      />
      <SendingForm of={removal}>
        <ScrollView
          key={member.id}
          contentContainerStyle={styles.cards}
          refreshControl={<PullToRefresh refreshing={pull.isPending} onRefresh={() => void pull.resolve()} />}
        >
          <ReadAhead hooks={[reading(useCustomFields, member.id)]} />
          <Loaded what="this profile" icon="household-o" loading={<CardsSkeleton />}>
            <ProfileInformation
              selectedMember={member}
              mark={memberMark(self, member)}
              showsMedicalNotes={mayEdit(self, member)}
              builtInFieldRules={builtInFieldRules}
              handleEditMember={handleEditMember}
            >
              {household && isEditingEnabled && mayRemove(self, member) && (
                <View style={styles.removal}>
                  <Button
                    secondary
                    destroy
                    text="Remove member"
                    onPress={() => handleDeleteMember({ household, member }, removal.send)}
                  />
                </View>
              )}
              {members.length === 0 ? <HouseholdContact /> : !isEditingEnabled && <HouseholdEditContact />}
            </ProfileInformation>
          </Loaded>
        </ScrollView>
      </SendingForm>
    </>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cards: { flexGrow: 1, padding: platformMargin },
  removal: { alignItems: 'center', paddingVertical: space(2) },
})
