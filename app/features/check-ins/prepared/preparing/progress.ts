// What has become of a prepared check-in, and the words for it. No screen calls it.
import { PersonStore } from '@/core-services/session/person_store'
import { inZone } from '@/date-formatting/zoned_time'
import { inOneSentence } from '@/ui-foundation/in_one_sentence'
import { checkInsPath } from '../../data/check_ins_path'
import { CheckInsStore as store } from '../check_ins_store'
import type { CheckInAttributes, StatusEntry } from '../prepared_records'
import { isOfPerson, timesOf } from '../prepared_rules'
import { versioned } from '../versioned_requests'
import { isIntegrationEvent } from './events'

export const checkModes = {
  checkingIn: 'checking-in',
  checkedIn: 'checked-in',
  checkingOut: 'checking-out',
  checkedOut: 'checked-out',
} as const

export async function fetchLocation(id: string): Promise<void> {
  const { data } = await versioned.get(checkInsPath('locations', id))
  store.set({ checkingInLocations: [...store.checkingInLocations, data] })
}

export const fetchCheckingInLocations = () => Promise.all(store.checkingInLocationIds.map(fetchLocation))

/** Never fails: what came before a failure stays. */
export async function fetchCheckinCompleteData(): Promise<void> {
  store.collectCheckingInIds()
  await fetchCheckingInLocations()
    .then(() => store.fetchPreparedStatus())
    .catch(() => {})
}

export const checkinStatusAttributeForPersonId = (personId: string | number): Partial<StatusEntry> =>
  store.checkinStatus.find((entry) => isOfPerson(entry, personId)) ?? {}

export const completedCheckins = () => store.checkinStatus.filter(({ checkedIn }) => checkedIn)
export const completedCheckinCount = () => completedCheckins().length
export const completedCheckoutCount = () => store.checkinStatus.filter(({ checkedOut }) => checkedOut).length

const isInstant = () => !!PersonStore.preparedCheckin?.instantCheckin
const isEverybody = (count: number) => count > 0 && count === store.checkinStatus.length

export const allCheckinsComplete = () => isInstant() || isEverybody(completedCheckinCount())
export const allCheckoutsComplete = () => isEverybody(completedCheckoutCount())

export function currentCheckMode() {
  if (isInstant()) return checkModes.checkedIn
  if (allCheckoutsComplete()) return checkModes.checkedOut
  return allCheckinsComplete() ? checkModes.checkingOut : checkModes.checkingIn
}

export const checkoutSecurityCode = () => store.checkinStatus.at(-1)?.securityCode

export const hasCommonSecurityCode = () =>
  store.checkinStatus.every(({ securityCode }) => securityCode === checkoutSecurityCode())

export const pluralCheckins = () => store.foundCheckins.length > 1

const titles = {
  'checking-in': ['Check-in Ready', 'Check-ins Ready'],
  'checked-in': ['Check-in Successful', 'Check-ins Successful'],
  'checking-out': ['Check-in Successful', 'Check-ins Successful'],
  'checked-out': ['Check-out Successful', 'Check-outs Successful'],
} as const

export const checkinCompleteTitle = () => titles[currentCheckMode()][pluralCheckins() ? 1 : 0]

export function namesUsingSecurityCode(code: string): string {
  const names = store.foundCheckins
    .filter((checkIn) => checkinStatusAttributeForPersonId(checkIn.account_center_person_id).securityCode === code)
    .flatMap((checkIn) => store.householdPeopleList?.find(({ id }) => isOfPerson(checkIn, id)) ?? [])
    .map(({ person }) => person.attributes['first_name'])
  return inOneSentence(names)
}

export const formattedStartTime = (time: string) =>
  inZone(time, store.checkInsOrg?.attributes['time_zone_olson']).format('h:mma')

export const displayNameForStartTime = (start: string, name?: string | null) => (name ? `${start} ${name}` : start)

/** A line for each time: "9:00am Early Nursery". */
export function checkinTimeLocationString(checkIn: CheckInAttributes): string | undefined {
  const lines = store.checkingInTimes.flatMap(({ id, attributes }) => {
    const time = timesOf(checkIn).find(({ event_time_id }) => String(event_time_id) === id)
    if (!time) return []
    const location = store.checkingInLocations.find((one) => one.id === String(time.location_id))
    const room: string = location?.attributes['name'] ?? ''
    const start = displayNameForStartTime(formattedStartTime(attributes['starts_at']), attributes['name'])
    return isIntegrationEvent(checkIn.event_id) ? room : `${start} ${room}`
  })
  return lines.length > 0 ? lines.join('\n') : undefined
}
