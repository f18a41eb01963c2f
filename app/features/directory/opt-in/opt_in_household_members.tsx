/*
 * Lists the members of a household under "Adults" and "Children", with the same block of choices
 * for each person.
 */
import { Heading, space } from 'brindo'
import { View } from 'react-native'
import { sortDirectoryHouseholdEditingMembers } from '@/ui-foundation/household_member_sorting'
import type { HouseholdPeopleData, OptInPersonData } from '../opt_in_records'
import { OptInInfo } from './opt_in_info'

interface OptInHouseholdMembersProps {
  householdData: HouseholdPeopleData
  updateMemberHandler: (member: OptInPersonData) => void
}

export function OptInHouseholdMembers({ householdData, updateMemberHandler }: OptInHouseholdMembersProps) {
  // The sorting takes the plain records and gives them back under `attributes`, beside an `id`
  // that serves as key.
  const { adults, children } = sortDirectoryHouseholdEditingMembers({ members: Object.values(householdData) })
  // Adults come first because string keys keep their order, and a group without members loses its
  // heading too.
  return Object.entries({ Adults: adults, Children: children })
    .filter(([, members]) => members.length > 0)
    .map(([heading, members]) => (
      <View key={heading} style={{ gap: space(1) }}>
        <Heading level={4}>{heading}</Heading>
        {members.map(({ id, attributes: member }) => (
          <OptInInfo key={id} personData={member} onUpdate={updateMemberHandler} />
        ))}
      </View>
    ))
}
