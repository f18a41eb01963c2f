/*
 * Pins down which schools are closed to a grade or graduation year, and which grades may stay at a
 * school.
 */
import { disabledSchool, gradeFitsSchool } from './school_rules'

/**
 * Bounds may be text, numbers or null: '6' is compared as 6.
 */
const school = (beginning_grade: unknown, ending_grade: unknown) => ({ attributes: { beginning_grade, ending_grade } })
const middle = school('6', '8')
const college = school(null, null)

// Given a year, a school with a last grade is closed even where the grade would fit. In the last
// case the year is absent rather than null, so grade 2 isn't checked.
test.each([
  [middle, { grade: 5, graduation_year: null }, true],
  [middle, { grade: 8, graduation_year: null }, false],
  [middle, { grade: 0, graduation_year: null }, true],
  [middle, { grade: null, graduation_year: null }, false],
  [college, { grade: 12, graduation_year: null }, true],
  [middle, { grade: 7, graduation_year: '2031' }, true],
  [college, { grade: 7, graduation_year: 2031 }, false],
  [middle, { grade: 2 }, false],
])('%j is closed to %j: %s', (option, schooling, isClosed) => expect(disabledSchool(option, schooling)).toBe(isClosed))

// 'K' turns into NaN, and no comparison with that holds.
test.each([
  [9, middle, false],
  [9, college, true],
  [0, school(0, 5), true],
  [3, school('K', 5), false],
])('grade %s lets a person stay at %j: %s', (grade, option, fits) => expect(gradeFitsSchool(grade, option)).toBe(fits))
