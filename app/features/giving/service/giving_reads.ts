import type { Document, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { buildRecurringDonationSchedules, type FrequencyDateOption, scheduleOfFrequency } from '../rules/schedules'
import type {
  Donation,
  DonationSchedule,
  Donor,
  Fund,
  GivingOrg,
  PaymentMethod,
  RecurringDonation,
  RecurringDonationSchedules,
} from './giving_records'
import { givingRequestAll, givingVersion, readDocument, readGiving, withData, withMeta } from './giving_request'

export const personPath = (personId: string) => `/giving/v2/people/${pathSegment(personId)}`
const firstIncluded = ({ included }: Document<unknown>, type: string) =>
  included?.find((record) => record.type === type)

export const inKindDonationsPath = '/giving/v2/me/in_kind_donations'
export const pledgesPath = '/giving/v2/me/pledges?include=joint_giver,pledge_campaign.fund'
export const recurringDonationsPath = '/giving/v2/me/recurring_donations'
export const donationHistoryPath = '/giving/v2/me/profile_donations'
export const donationIncludes = 'payment_source,person,designations,designations.fund'

export const fetchOrg = async (): Promise<GivingOrg> => withMeta(await readGiving('/giving/v2'))

export async function fetchDonors() {
  const document = await readGiving<Donor>('/giving/v2/me?include=joint_giver')
  return { donor: document.data, jointGiver: firstIncluded(document, 'Person') as Donor | undefined }
}

export const fetchAllFunds = (): Promise<Fund[]> => givingRequestAll('/giving/v2/funds')

/** Also hidden funds, which only their link leads to. */
export const fetchDeepLinkFunds = (slug: string): Promise<Fund[]> =>
  givingRequestAll(`/giving/v2/funds?where[slug]=${encodeURIComponent(slug)}`)

export const fetchAllPaymentMethods = (): Promise<PaymentMethod[]> => givingRequestAll('/giving/v2/me/payment_methods')

export const methodPath = (id: string, personId: string) => `${personPath(personId)}/payment_methods/${pathSegment(id)}`

export const fetchPaymentMethod = (id: string, personId: string) => readGiving<PaymentMethod>(methodPath(id, personId))

export async function fetchDonationSchedules(): Promise<RecurringDonationSchedules> {
  const schedules = buildRecurringDonationSchedules(await readGiving('/giving/v2/recurring_donation_schedules'))
  if (!schedules) throw new UnreadableAnswerError()
  return schedules
}

export const fetchRecurringDonation = (id: string) =>
  readGiving<RecurringDonation>(`${recurringDonationsPath}/${pathSegment(id)}?include=designations,designations.fund`)

/** The newest hundred. */
export const fetchGifts = (isOnce: boolean) =>
  readGiving<Resource[]>(
    isOnce
      ? `${donationHistoryPath}?per_page=100`
      : `${recurringDonationsPath}?per_page=100&include=designations,designations.fund`,
  )

/** For somebody who has pressed "Give". */
const inAMoment = { ...givingVersion, timeLimit: 5000 }

/** With those of the joint giver. Fewer than the ids from before: an older one that moves up is no new one. */
export const fetchNewestDonations = () =>
  readDocument<Donation[]>(`${donationHistoryPath}?per_page=25&include=${donationIncludes}`, inAMoment)

export const fetchRecurringDonations = () =>
  readDocument<RecurringDonation[]>(
    `${recurringDonationsPath}?per_page=100&include=designations,designations.fund`,
    inAMoment,
  )

/** The coming dates of a schedule. */
export async function fetchStartDates(schedule: DonationSchedule): Promise<CalendarDate[]> {
  const body = { data: { attributes: { schedule } } }
  const answer = await Request.post('/giving/v2/recurring_donation_start_dates', body, givingVersion)
  return withData<Partial<Resource>>(answer).data.attributes?.['occurrences'] ?? []
}

/** The coming dates of a frequency and day, as the form names them. */
export const fetchOccurrences = (frequency: string, frequencyDate: FrequencyDateOption) =>
  fetchStartDates(scheduleOfFrequency(frequency, frequencyDate))
