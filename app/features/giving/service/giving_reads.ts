import type { Document, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { type FrequencyDateOption, scheduleOfFrequency } from '../rules/schedules'
import type {
  Donation,
  DonationSchedule,
  Donor,
  FeeRates,
  Fund,
  GivingOrg,
  GivingPerson,
  InKindDonation,
  PaymentMethod,
  RecurringDonation,
  SchedulesDocument,
} from './giving_records'
import { givingRequestAll, givingVersion, readDocument, readGiving, withData, withMeta } from './giving_request'

const ofPerson = (personId: string) => `/giving/v2/people/${pathSegment(personId)}`
const firstIncluded = ({ included }: Document<unknown>, type: string) =>
  included?.find((record) => record.type === type)

export const inKindDonationsPath = '/giving/v2/me/in_kind_donations'
export const pledgesPath = '/giving/v2/me/pledges?include=joint_giver,pledge_campaign.fund'
export const recurringDonationsPath = '/giving/v2/me/recurring_donations'
export const donationHistoryPath = '/giving/v2/me/profile_donations'
export const donationIncludes = 'payment_source,person,designations,designations.fund'

export const fetchOrg = async (): Promise<GivingOrg> => withMeta(await readGiving('/giving/v2'))

export const fetchGivingPerson = (personId: string): Promise<GivingPerson> => readGiving<Donor>(ofPerson(personId))

export async function fetchDonors() {
  const document = await readGiving<Donor>('/giving/v2/me?include=joint_giver')
  return { donor: document.data, jointGiver: firstIncluded(document, 'Person') as Donor | undefined }
}

export const fetchAllFunds = (): Promise<Fund[]> => givingRequestAll('/giving/v2/funds')

/** Also hidden funds, which only their link leads to. */
export const fetchDeepLinkFunds = async (slug: string | undefined): Promise<Fund[] | null> =>
  slug ? givingRequestAll(`/giving/v2/funds?where[slug]=${encodeURIComponent(slug)}`) : null

export const fetchAllPaymentMethods = (): Promise<PaymentMethod[]> => givingRequestAll('/giving/v2/me/payment_methods')

export const fetchPaymentMethod = (paymentMethodId: string, personId: string) =>
  readGiving<PaymentMethod>(`${ofPerson(personId)}/payment_methods/${pathSegment(paymentMethodId)}`)

export const fetchFeeRates = async () => (await readGiving<FeeRates>('/giving/v2/stripe_fee_rates')).data

export const fetchDonationSchedules = (): Promise<SchedulesDocument> =>
  readGiving('/giving/v2/recurring_donation_schedules')

export const fetchRecurringDonation = (id: string) =>
  readGiving<RecurringDonation>(`${recurringDonationsPath}/${pathSegment(id)}?include=designations,designations.fund`)

/** For somebody who has pressed "Give". */
const inAMoment = { ...givingVersion, timeLimit: 5000 }

/** With those of the joint giver. */
export const fetchNewestDonations = () =>
  readDocument<Donation[]>(`${donationHistoryPath}?include=${donationIncludes}`, inAMoment)

export const fetchRecurringDonations = () =>
  readDocument<RecurringDonation[]>(
    `${recurringDonationsPath}?per_page=100&include=designations,designations.fund`,
    inAMoment,
  )

export const fetchDonation = (personId: string, donationId: string) =>
  readGiving<Donation>(
    `${ofPerson(personId)}/profile_donations/${pathSegment(donationId)}?include=recurring_donation,${donationIncludes}`,
  )

export const fetchInKindDonation = (personId: string, id: string) =>
  readGiving<InKindDonation>(`${ofPerson(personId)}/in_kind_donations/${pathSegment(id)}?include=fund,person`)

export const fetchOneInKindDonation = () => readGiving<InKindDonation[]>(`${inKindDonationsPath}?per_page=1`)

export const fetchOnePledge = () => readGiving<Resource[]>(`${pledgesPath}&per_page=1`)

/** The coming dates of a schedule. */
export async function fetchStartDates(schedule: DonationSchedule): Promise<CalendarDate[]> {
  const body = { data: { attributes: { schedule } } }
  const answer = await Request.post('/giving/v2/recurring_donation_start_dates', body, givingVersion)
  return withData<Partial<Resource>>(answer).data.attributes?.['occurrences'] ?? []
}

/** The coming dates of a frequency and day, as the form names them. */
export const fetchOccurrences = (frequency: string, frequencyDate: FrequencyDateOption) =>
  fetchStartDates(scheduleOfFrequency(frequency, frequencyDate))
