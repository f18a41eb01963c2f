import { Button, platformMargin, space, useTheme } from 'brindo'
import { useLayoutEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { usePromise } from '@/core-services/app-state/use_promise'
import { useWrite } from '@/core-services/query-cache/writes'
import type { PersonRecord } from '@/core-services/session/person_record'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { Alert } from '@/platform/windows/alert'
import { sortProfileHouseholdMembers } from '@/ui-foundation/household_member_sorting'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useBuiltInFieldRules } from '../data/church_settings'
import { useCustomFields } from '../data/custom_field_api'
import { reloadShownProfile } from '../data/shown_profiles'
import type { EditorSection } from '../editor/profile_editing'
import { useHouseholdData } from './household_api'
import { HouseholdContact, HouseholdEditContact } from './household_contact'
import { mayEdit, mayRemove, memberLimit, memberMark } from './household_rules'
import { HouseholdSkeleton, LoadingProblem } from './household_states'
import type { MemberTemplate } from './member_addition'
import { MemberBar } from './member_bar'
import { handleDeleteMember, memberRemoval } from './member_removal'
import { ProfileInformation } from './profile_information'
import { useHouseholdEditingEnabled } from './use_household_editing_enabled'
import { useMemberEditor } from './use_member_editor'
import { useNewMember } from './use_new_member'

/** One household with a tab for each member. Without a household, the person alone. */
export function HouseholdDetail({ route }: ScreenProps<'HouseholdDetail'>) {
  const me = usePersonStore('person')
  const householdId = route.params?.household_id || undefined
  return me && <HouseholdPage key={householdId} me={me} firstHouseholdId={householdId} />
}

function HouseholdPage({ me, firstHouseholdId }: { me: PersonRecord; firstHouseholdId: string | undefined }) {
  const navigation = useNavigation()
  const { surface2 } = useTheme()
  const builtInFieldRules = useBuiltInFieldRules()
  const isEditingEnabled = useHouseholdEditingEnabled()
  const { data, refetch, isFetching } = useHouseholdData({ refetchOnMount: false })
  const [householdId, setHouseholdId] = useState(firstHouseholdId)
  const [selectedId, setSelectedId] = useState(me.id)

  const household = data?.households?.find(({ id }) => id === householdId)
  const members: PersonRecord[] = household
    ? sortProfileHouseholdMembers({ currentId: me.id, members: data?.membersByHousehold?.[household.id] })
    : [me]
  const member = members.find(({ id }) => id === selectedId) ?? me
  // The session's record may be older: who has come of age since would still be a child.
  const self = members.find(({ id }) => id === me.id) ?? me
  const customFieldsRead = useCustomFields(member.id)

  const title = household?.attributes.name ?? 'My profile'
  useLayoutEffect(() => navigation.setOptions({ title, headerRight: () => null }), [navigation, title])

  const refresh = () => reloadShownProfile(member.id)
  const pull = usePromise(refresh)
  const editor = useMemberEditor(refresh)
  const removal = useWrite(memberRemoval(me.id), () => setSelectedId(me.id))
  const newMember = useNewMember({
    householdId,
    failureMessage: 'There was an error adding this person to your household. Please try again.',
    onEnd: (made) => {
      setHouseholdId(made.householdId)
      if (made.personId) setSelectedId(made.personId)
    },
  })

  function handleEditMember(section: EditorSection, group?: number) {
    if (mayEdit(self, member)) editor.edit({ person: member, section, group })
    else Alert.alert('Error', 'You can’t edit this member.')
  }

  function handleAddMember(template: MemberTemplate) {
    const limit = memberLimit(data?.maxHouseholdSize)
    if (members.length < limit) newMember.addMember(template)
    else Alert.alert('Limit reached', `You can only have ${limit} members per household.`)
  }

  return (
    <View style={[styles.page, { backgroundColor: surface2 }]}>
      {!data?.households ? (
        isFetching ? (
          <HouseholdSkeleton />
        ) : (
          <LoadingProblem what="your household" onRefresh={refetch} />
        )
      ) : (
        <>
          <MemberBar
            members={members}
            selectedId={member.id}
            onSelect={setSelectedId}
            onAddMember={isEditingEnabled && !self.attributes.child ? handleAddMember : undefined}
          />
          <SendingForm of={removal}>
            <ScrollView
              key={member.id}
              contentContainerStyle={styles.cards}
              refreshControl={<PullToRefresh refreshing={pull.isPending} onRefresh={() => void pull.resolve()} />}
            >
              <ProfileInformation
                selectedMember={member}
                mark={memberMark(self, member)}
                showsMedicalNotes={mayEdit(self, member)}
                builtInFieldRules={builtInFieldRules}
                customFieldsRead={customFieldsRead}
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
            </ScrollView>
          </SendingForm>
        </>
      )}
      {editor.sheet}
      {newMember.sheet}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cards: { flexGrow: 1, padding: platformMargin },
  removal: { alignItems: 'center', paddingVertical: space(1) },
})
