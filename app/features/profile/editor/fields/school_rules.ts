import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'

interface Schooling {
  grade?: number | null | undefined
  /** Null for a stored person without one; absent in the form for a new member. */
  graduation_year?: number | string | null | undefined
}

type School = Pick<Resource, 'attributes'>

export const isCollege = (school: School | undefined): boolean =>
  !!school?.attributes['school_types']?.includes('college')

/** A grade of 0 bounds nothing, and one that is no number fits nobody. */
export function gradeFitsSchool(grade: number, { attributes: { beginning_grade, ending_grade } }: School): boolean {
  return (!beginning_grade || grade >= Number(beginning_grade)) && (!ending_grade || grade <= Number(ending_grade))
}

export function disabledSchool(school: School, { grade, graduation_year }: Schooling): boolean {
  const hasLastGrade = !!school.attributes['ending_grade']
  if (graduation_year !== null) return !!graduation_year && hasLastGrade
  return typeof grade === 'number' && !(hasLastGrade && gradeFitsSchool(grade, school))
}

const sequenceOf = (attributes: AnyAttributes) => Number(attributes['sequence']) || 0

export const inSequence = (schools: Resource[]): Resource[] =>
  [...schools].sort((one, other) => sequenceOf(one.attributes) - sequenceOf(other.attributes))

export const isGraduationYear = (text: string) => text.length <= 4 && !Number.isNaN(Number(text))
