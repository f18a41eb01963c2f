import { addPerson } from '../areas/people/index.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'

// The two lengths have no common divisor, so that every first name meets every last name before a name comes again.
const firstNames =
  'Abel Bianca Carl Dora Ezra Freya Gil Hazel Igor Jade Kofi Lucy Milo Nina Otto Paula Ravi Sofia Tariq Uma Vera Wes Yara'.split(
    ' ',
  )
const lastNames =
  'Abbott Bell Chen Dunn Ellis Ford Gray Holt Irwin Joyce Khan Lopez Mills Novak Olsen Park Reyes Stone Torres Ueda Vance Webb Xu Young Zeller'.split(
    ' ',
  )

/** Any number of adults with e-mail addresses, for long lists. A further crowd brings other names. */
export function addCrowd(world: World, { church, size }: { church: string; size: number }): StoredRecord[] {
  const before = world.store.all('Person', church).length
  return Array.from({ length: size }, (_, index) => {
    const number = before + index
    const first_name = firstNames[number % firstNames.length]
    const last_name = lastNames[number % lastNames.length]
    const emails = [`${first_name}.${last_name}.${number}@example.com`.toLowerCase()]
    return addPerson(world, { church, first_name, last_name, emails, photo: number % 7 !== 0 })
  })
}
