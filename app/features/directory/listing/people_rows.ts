import type { Document, Resource } from '@/core-services/requests/json_api'
import { referencesOf } from '@/core-services/requests/json_api'
import { type DirectoryPersonRecord, indexRecords } from '../directory_records'

export interface PersonRow {
  person: DirectoryPersonRecord
  /** The first names of the person's first household. */
  householdNames: string
}

type Page = Document<Resource[]>

const ascending = (a: string, b: string) => Number(a > b) - Number(a < b)

/** The primary contact, the other adults by name, the children from the oldest on, then those without a birthday. */
function householdFirstNames(members: DirectoryPersonRecord[], primaryId: string | undefined): string {
  const active = members
    .filter(({ attributes }) => attributes.status === 'active')
    .sort((a, b) => ascending(a.attributes.name, b.attributes.name))
    .sort((a, b) => Number(b.id === primaryId) - Number(a.id === primaryId))
    .map(({ attributes }) => attributes)
  const children = active.filter(({ child }) => child)
  return [
    ...active.filter(({ child }) => !child),
    ...children.filter(({ birthday }) => birthday).sort((a, b) => ascending(a.birthday ?? '', b.birthday ?? '')),
    ...children.filter(({ birthday }) => !birthday),
  ]
    .flatMap(({ first_name }) => first_name || [])
    .join(', ')
}

function makeRows({ data = [], included = [] }: Page): PersonRow[] {
  const people = data.filter((person): person is DirectoryPersonRecord => Boolean(person?.id))
  // Members who stand on this page themselves aren't among the included records.
  const related = indexRecords([...included, ...people])
  return people.map((person) => {
    const [household] = related(person, 'directory_households')
    const [primary] = referencesOf(household, 'primary_contact')
    return { person, householdNames: householdFirstNames(related(household, 'directory_people'), primary?.id) }
  })
}

const madeRows = new WeakMap<Page, PersonRow[]>()

/** Worked out once for each page, however many follow it. */
export function rowsOfPage(page: Page): PersonRow[] {
  const rows = madeRows.get(page) ?? makeRows(page)
  madeRows.set(page, rows)
  return rows
}
