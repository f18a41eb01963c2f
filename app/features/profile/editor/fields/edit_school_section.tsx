/*
 * Edits a person's school beside their grade or, at a college, their graduation year. The fields
 * meet in the draft: choosing a school can swap the field next to it, and choosing a grade can
 * clear the school. In the other direction, a school that doesn't suit the grade or year stays in
 * the list but can't be chosen.
 */
import { useCallback, useMemo } from 'react'
import type { Resource } from '@/core-services/requests/json_api'
import { EditingTextInput } from '@/ui-foundation/inputs/editing_text_input'
import { isLocked } from '../../data/church_settings'
import { gradeName, useGrades, useSchoolOptions } from '../../data/profile_options'
import { useDraft } from '../use_draft'
import { InputWrapper, RowWrapper } from './input_wrapper'
import { OptionsField, optionOf, RelationshipField } from './options_field'
import { disabledSchool, gradeFitsSchool, inSequence, isCollege, isGraduationYear } from './school_rules'
import { type SectionProps, useAttribute } from './section_props'

export function EditSchoolSection(section: SectionProps) {
  // Without a school this is false, so the grade is what shows.
  const isAtCollege = useDraft(() => isCollege(section.draft.person.schoolOption))
  return (
    <RowWrapper>
      {isAtCollege ? <EditGraduationYear {...section} /> : <EditGrade {...section} />}
      <EditSchool {...section} />
    </RowWrapper>
  )
}

/**
 * The lock looks for a number, not for a truthy value, so a stored grade of 0 counts as filled in.
 */
function EditGrade({ draft, builtInFieldRules }: SectionProps) {
  const grades = useGrades()
  const grade: number | null | undefined = useAttribute(draft, 'grade')
  const update = (chosen: number | null) => {
    draft.onUpdateAttribute('grade', chosen)
    const { schoolOption } = draft.person
    // At a school for grades 6 to 8, choosing 7 keeps the school and choosing 9 clears it. A blank
    // grade says nothing about the school and leaves it alone.
    if (schoolOption && chosen !== null && !gradeFitsSchool(chosen, schoolOption)) {
      draft.onUpdateRelationship('school', null)
    }
  }
  return (
    <OptionsField
      label="Grade"
      options={grades.map(({ name, number }) => ({ text: name, value: number }))}
      value={grade}
      text={gradeName(grades, grade)}
      allowBlank
      readonly={isLocked(builtInFieldRules?.grade, typeof draft.original.attributes['grade'] === 'number')}
      onUpdate={update}
    />
  )
}

/**
 * Text that `isGraduationYear` turns down is not stored: "203" gets through, "203x" and "20311"
 * don't. An emptied input passes as well and is stored as null.
 */
function EditGraduationYear({ draft }: SectionProps) {
  return (
    <InputWrapper label="Graduation Year">
      <EditingTextInput
        accessibilityLabel="Graduation Year"
        keyboardType="numeric"
        value={String(useAttribute(draft, 'graduation_year') ?? '')}
        onChangeText={(text) => isGraduationYear(text) && draft.onUpdateAttribute('graduation_year', text || null)}
      />
    </InputWrapper>
  )
}

function EditSchool({ draft }: SectionProps) {
  const loaded = useSchoolOptions()
  // Sorting makes a new array, so it is kept until the schools change; otherwise the options would
  // be rebuilt at each render.
  const schools = useMemo(() => inSequence(loaded), [loaded])
  const grade = useAttribute(draft, 'grade')
  const graduation_year = useAttribute(draft, 'graduation_year')
  // `RelationshipField` rebuilds its options when this function changes, which is why it depends
  // on just the two values that can close a school.
  const toOption = useCallback(
    (school: Resource) => {
      const option = optionOf(school)
      if (!disabledSchool(school, { grade, graduation_year })) return option
      return { ...option, text: `${option.text} (Unavailable for grade)`, disabled: true }
    },
    [grade, graduation_year],
  )
  // This has to come after the hooks, which must run in the same order at each render.
  if (schools.length === 0) return null
  return (
    <RelationshipField
      label="School"
      position="right"
      draft={draft}
      name="school"
      records={schools}
      toOption={toOption}
    />
  )
}
