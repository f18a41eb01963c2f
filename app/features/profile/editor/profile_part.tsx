import { isShown, useBuiltInFieldRules } from '../data/church_settings'
import { EditCampusSection, EditMembershipSection } from './fields/edit_church_sections'
import { EditMaritalSection } from './fields/edit_marital_section'
import { EditMedicalSection } from './fields/edit_medical_section'
import { EditPersonalSection } from './fields/edit_personal_section'
import { EditProfilePhoto } from './fields/edit_profile_photo'
import { EditSchoolSection } from './fields/edit_school_section'
import type { ProfileEditing } from './profile_editing'
import { SectionWrapper } from './section_wrapper'

/** The photo and the built-in fields, as far as the church's rules show and open them. */
export function ProfilePart({ editing: { draft, photo } }: { editing: ProfileEditing }) {
  const builtInFieldRules = useBuiltInFieldRules()
  const section = { draft, builtInFieldRules }
  return (
    <>
      <EditProfilePhoto draft={draft} photo={photo} profilePhotoFieldRule={builtInFieldRules.profile_photo} />
      <SectionWrapper title="Profile information">
        {isShown(builtInFieldRules.campus) && <EditCampusSection {...section} />}
        {isShown(builtInFieldRules.membership_type) && <EditMembershipSection {...section} />}
        <EditPersonalSection {...section} />
        <EditSchoolSection {...section} />
        <EditMaritalSection {...section} />
        <EditMedicalSection {...section} />
      </SectionWrapper>
    </>
  )
}
