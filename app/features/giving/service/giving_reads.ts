import type { Document, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { type FrequencyDateOption, scheduleOfFrequency } from '../rules/schedules'
import { alertingRequest } from './alerting_request'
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
import { givingRequestAll, givingVersion, readGiving, withData, withMeta } from './giving_request'

const problem = (what: string) => `There was a problem loading ${what}.`
const ofPerson = (personId: string) => `/giving/v2/people/${pathSegment(personId)}`
const firstIncluded = ({ included }: Document<unknown>, type: string) =>
  included?.find((record) => record.type === type)

export const inKindDonationsPath = '/giving/v2/me/in_kind_donations'
export const pledgesPath = '/giving/v2/me/pledges?include=joint_giver,pledge_campaign.fund'
export const recurringDonationsPath = '/giving/v2/me/recurring_donations'
export const donationHistoryPath = '/giving/v2/me/profile_donations'
export const donationIncludes = 'payment_source,person,designations,designations.fund'

export const fetchOrg = alertingRequest(
  async (): Promise<GivingOrg> => withMeta(await readGiving('/giving/v2')),
  problem('your organization'),
  null,
)

export const fetchGivingPerson = alertingRequest(
  async (personId: string): Promise<GivingPerson> => readGiving<Donor>(ofPerson(personId)),
  problem('your giving person'),
  null,
)

export const fetchDonors = alertingRequest(
  async () => {
    const document = await readGiving<Donor>('/giving/v2/me?include=joint_giver')
    return { donor: document.data, jointGiver: firstIncluded(document, 'Person') as Donor | undefined }
  },
  problem('your donor information'),
  null,
)

export const fetchAllFunds = alertingRequest(
  (): Promise<Fund[]> => givingRequestAll('/giving/v2/funds'),
  problem('funds'),
  [] as Fund[],
)

/** Also hidden funds, which only their link leads to. */
export const fetchDeepLinkFunds = alertingRequest(
  async (slug: string | undefined): Promise<Fund[] | null> =>
    slug ? givingRequestAll(`/giving/v2/funds?where[slug]=${encodeURIComponent(slug)}`) : null,
  problem('funds'),
  [] as Fund[],
)

export const fetchAllPaymentMethods = alertingRequest(
  (): Promise<PaymentMethod[]> => givingRequestAll('/giving/v2/me/payment_methods'),
  problem('payment methods'),
  [] as PaymentMethod[],
)

export const fetchPaymentMethod = alertingRequest(
  (paymentMethodId: string, personId: string) =>
    readGiving<PaymentMethod>(`${ofPerson(personId)}/payment_methods/${pathSegment(paymentMethodId)}`),
  problem('the payment method'),
  null,
)

export const fetchFeeRates = alertingRequest(
  async () => (await readGiving<FeeRates>('/giving/v2/stripe_fee_rates')).data,
  problem('fee rates'),
  null,
)

export const fetchDonationSchedules = alertingRequest(
  (): Promise<SchedulesDocument> => readGiving('/giving/v2/recurring_donation_schedules'),
  problem('donation schedules'),
  null,
)

export const fetchRecurringDonation = alertingRequest(
  (id: string) =>
    readGiving<RecurringDonation>(
      `${recurringDonationsPath}/${pathSegment(id)}?include=designations,designations.fund`,
    ),
  problem('your recurring donation'),
  null,
)

export const fetchDonation = alertingRequest(
  (personId: string, donationId: string) =>
    readGiving<Donation>(
      `${ofPerson(personId)}/profile_donations/${pathSegment(donationId)}?include=recurring_donation,${donationIncludes}`,
    ),
  problem('your donation'),
  null,
)

export const fetchInKindDonation = alertingRequest(
  (personId: string, id: string) =>
    readGiving<InKindDonation>(`${ofPerson(personId)}/in_kind_donations/${pathSegment(id)}?include=fund,person`),
  problem('your donation'),
  null,
)

export const fetchOneInKindDonation = alertingRequest(
  () => readGiving<InKindDonation[]>(`${inKindDonationsPath}?per_page=1`),
  problem('your in-kind donation'),
  null,
)

export const fetchOnePledge = alertingRequest(
  () => readGiving<Resource[]>(`${pledgesPath}&per_page=1`),
  problem('your pledge'),
  null,
)

async function readStartDates(schedule: DonationSchedule): Promise<CalendarDate[]> {
  const body = { data: { attributes: { schedule } } }
  const answer = await Request.post('/giving/v2/recurring_donation_start_dates', body, givingVersion)
  return withData<Partial<Resource>>(answer).data.attributes?.['occurrences'] ?? []
}

/** The coming dates of a schedule. */
export const fetchStartDates = alertingRequest(readStartDates, problem('start dates'), null)

/** The same for a choice of the form. Rejects, without an alert. */
export const fetchOccurrences = (frequency: string, frequencyDate: FrequencyDateOption) =>
  readStartDates(scheduleOfFrequency(frequency, frequencyDate))
