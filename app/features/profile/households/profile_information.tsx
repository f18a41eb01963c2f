import { Avatar, Button, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FeatureEnabled } from '@/app-shell/feature_flags'
import { initials } from '@/core-services/session/person_names'
import type { PersonRecord } from '@/core-services/session/person_record'
import { addressText } from '@/features/directory'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { spelled } from '@/ui-foundation/spelled'
import { type BuiltInFieldRules, isShown } from '../data/church_settings'
import { useCustomFields } from '../data/custom_field_api'
import { getValueText, groupCustomFieldsByHeaders, kindOf, labelOf } from '../data/custom_fields'
import { gradeName, useGrades } from '../data/profile_options'
import { useMemberRecord } from '../data/shown_profiles'
import { formattedDateWithOptionalYear } from '../data/stored_dates'
import type { EditorSection } from '../editor/profile_editing'
import { InfoItem } from './info_item'

interface ProfileInformationProps {
  selectedMember: PersonRecord
  /** "(You)" or "(Pending)". */
  mark: string | undefined
  /** To whoever may also change them: not to a child's brothers and sisters. */
  showsMedicalNotes: boolean
  builtInFieldRules: BuiltInFieldRules
  handleEditMember: (section: EditorSection, group?: number) => void
  /** Below the cards. */
  children: ReactNode
}

/** The cards of one member. Nothing shows before that member's own record is there. */
export function ProfileInformation({ handleEditMember, children, ...facts }: ProfileInformationProps) {
  const { id } = facts.selectedMember
  const record = useMemberRecord(id)
  return (
    <>
      <InfoCard heading="Profile information" onEdit={() => handleEditMember('profile')}>
        <ProfileFacts {...facts} record={record} />
      </InfoCard>
      <InfoCard heading="Contact information" onEdit={() => handleEditMember('contact')}>
        <ContactFacts record={record} />
      </InfoCard>
      <FeatureEnabled name="ROLLOUT_custom_fields">
        <Loaded what="the additional information" icon="household-o" loading={null}>
          <AdditionalCards personId={id} onEdit={(group) => handleEditMember('custom_fields', group)} />
        </Loaded>
      </FeatureEnabled>
      {children}
    </>
  )
}

function AdditionalCards({ personId, onEdit }: { personId: string; onEdit: (group: number) => void }) {
  return groupCustomFieldsByHeaders(useCustomFields(personId)).map(({ title, fields }, group) => (
    <InfoCard key={fields[0]?.id} heading={title} onEdit={() => onEdit(group)}>
      {fields.map((field) => (
        <InfoItem
          key={field.id}
          label={labelOf(field)}
          value={getValueText(field.field_data, kindOf(field))}
          url={field.field_data?.[0]?.attributes.file?.url}
        />
      ))}
    </InfoCard>
  ))
}

function InfoCard({ heading, onEdit, children }: { heading: string; onEdit: () => void; children: ReactNode }) {
  return (
    <ListSegment
      variant="card"
      heading={heading || ' '}
      renderHeadingRight={() => (
        <Button minor secondary text="Edit" accessibilityLabel={`Edit ${heading}`} onPress={() => onEdit()} />
      )}
    >
      {children}
    </ListSegment>
  )
}

type ProfileFactsProps = Pick<
  ProfileInformationProps,
  'selectedMember' | 'mark' | 'showsMedicalNotes' | 'builtInFieldRules'
> & {
  record: PersonRecord
}

const dateText = (day: string | null | undefined) => (day ? formattedDateWithOptionalYear(day) : undefined)

function ProfileFacts({
  selectedMember,
  mark,
  showsMedicalNotes,
  builtInFieldRules: rules,
  record,
}: ProfileFactsProps) {
  const { text3 } = useTheme()
  const grades = useGrades()
  const { name, avatar_url, membership, gender, birthdate, grade, anniversary } = selectedMember.attributes
  return (
    <>
      <View style={styles.person}>
        <Avatar size={space(7)} image={avatar_url} text={initials(selectedMember)} />
        <View style={styles.name}>
          <Text footnote>Name</Text>
          <Text>
            {name}
            {mark && <Text style={{ color: text3 }}>{` ${mark}`}</Text>}
          </Text>
        </View>
      </View>
      <InfoItem label="Campus" value={isShown(rules.campus) && record.campus?.attributes['name']} />
      <InfoItem label="Membership type" value={isShown(rules.membership_type) && (membership || undefined)} />
      <InfoItem label="Gender" value={gender || undefined} />
      <InfoItem label="Birthdate" value={dateText(birthdate)} />
      <InfoItem label="Grade" value={typeof grade === 'number' && gradeName(grades, grade)} />
      <InfoItem label="Marital status" value={record.maritalStatus?.attributes['value']} />
      <InfoItem label="Anniversary" value={dateText(anniversary)} />
      <InfoItem label="Medical Notes" value={showsMedicalNotes && (record.attributes['medical_notes'] || undefined)} />
    </>
  )
}

function ContactFacts({ record: { phoneNumbers, emails, addresses } }: { record: PersonRecord }) {
  return (
    <>
      {phoneNumbers?.map(({ id, attributes: { location, number } }) => (
        <InfoItem key={id} label={location} value={number} spoken={spelled(number)} />
      ))}
      {emails?.map(({ id, attributes: { location, address, primary } }) => (
        <InfoItem key={id} label={location} value={address} isPrimary={primary === true} />
      ))}
      {addresses?.map((address) => (
        <InfoItem key={address.id} label={address.attributes['location']} value={addressText(address.attributes)} />
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: space(2), paddingBottom: space(1) },
  name: { flex: 1 },
})
