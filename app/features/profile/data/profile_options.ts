import { createFailureAlerts } from '@/core-services/monitoring/failure_alerts'
import { useReadBehind } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'

export interface Grade {
  name: string
  number: number
}

const none: never[] = []

/** An outage takes all lists at once. */
const prepareFailureAlert = createFailureAlerts('There was a problem loading profile editing information.')

const useOptionList = <Entry>(key: string, load: () => Promise<Entry[] | undefined>): Entry[] =>
  useReadBehind({ key: [key], function: load, onFailure: (error) => prepareFailureAlert()({ error }) }).data ?? none

const useRecords = (key: string, name: string): Resource[] =>
  useOptionList(key, async () => (await Request.getAll(`/people/v2/${name}`)).data)

export const useGrades = () =>
  useOptionList<Grade>('Grades', async () => (await Request.get('/people/v2/')).data?.attributes?.grades)

export const useMaritalStatuses = () => useRecords('MaritalStatuses', 'marital_statuses')
export const useSchoolOptions = () => useRecords('SchoolOptions', 'school_options')
export const useGenders = () => useRecords('GenderOptions', 'genders')
export const useCampusOptions = () => useRecords('CampusOptions', 'campuses')
export const useMembershipOptions = () => useRecords('MembershipOptions', 'membership_statuses')

export const gradeName = (grades: Grade[], grade: unknown): string =>
  grades.find(({ number }) => number === grade)?.name ?? ' '
