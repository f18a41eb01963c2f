import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { Uri } from '@/core-services/requests/uri'
import { askOutsideChurches } from '@/core-services/signed-requests/outside_churches'
import { httpFetch } from '@/platform/network/http'

export const fallbackCountry = 'United States'

/** Where the service takes the phone to be. */
export async function loadOwnCountry(): Promise<string> {
  try {
    const { data } = await (await httpFetch(Uri.api('/utils/ip'))).json()
    const name: unknown = data.attributes.country_name
    return typeof name === 'string' && name ? name : fallbackCountry
  } catch {
    return fallbackCountry
  }
}

const names = {
  key: ['global', 'countries'],
  async function(): Promise<string[]> {
    const { data }: Document<Resource[]> = await askOutsideChurches('/global/v2/countries')
    return data.map(({ attributes }) => attributes['name'])
  },
}
const settings = { refetchOnMount: false }

export const useCountryNames = (): string[] => useRead(names, settings).data

/** Before somebody opens their list. */
export const useCountryNamesAhead = (): unknown => useReadBehind(names, settings)
