import { useEffect, useState } from 'react'
import { useRead, useReadBehind } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { useCurrentCampus, useCurrentOrganization } from '@/core-services/session/session_context'
import { Request } from '@/core-services/signed-requests/request'

export type Country = Resource<{
  name: string
  default?: boolean
  flag_url?: string
  address_fields?: { attribute: string; label: string }[][] | null
}>

const PATH = '/people/v2/countries'
const FIELDS = 'fields[Country]=alpha_2_code,name,default,flag_url'

const none: Country[] = []

export const useCountries = (): Country[] =>
  useRead<Country[]>(`${PATH}?per_page=500&${FIELDS}`, { refetchOnMount: false }).data

export function useCountry(code: string) {
  const isCode = /^\w+$/.test(code)
  const path = isCode ? `${PATH}/${pathSegment(code)}?per_page=1&${FIELDS},address_fields` : ''
  const { data: country, isFetched } = useReadBehind<Country>(path, { enabled: isCode, refetchOnMount: false })
  // Somebody is typing while one that has failed is asked for again.
  return { country, isLoading: isCode && !isFetched }
}

export function useDefaultCountryCode(): string {
  const campus = useCurrentCampus()
  const organization = useCurrentOrganization()
  return campus.attributes?.['country'] || organization.attributes?.['country'] || ''
}

async function searchForCountry(term: string): Promise<Country[]> {
  const wanted = encodeURIComponent(`${term.toLowerCase()}%`)
  const { data } = await Request.get(`${PATH}?${FIELDS}&where[search_term]=${wanted}`)
  return Array.isArray(data) ? data : none
}

const SEARCH_PAUSE = 1000

/** One for the whole app. */
let lastSearchAt = 0
let searchCount = 0

/** Searches at once, then at most once a second; the last term is always searched. */
export function useCountrySearch(term: string): Country[] {
  const [results, setResults] = useState({ turn: 0, countries: none })
  useEffect(() => {
    const show = (turn: number, countries: Country[]) =>
      setResults((shown) => (turn > shown.turn ? { turn, countries } : shown))
    if (!term.trim()) return show(++searchCount, none)

    const search = () => {
      const turn = ++searchCount
      lastSearchAt = Date.now()
      searchForCountry(term).then(
        (countries) => show(turn, countries),
        () => {},
      )
    }
    const timer = setTimeout(search, Math.max(SEARCH_PAUSE - Math.abs(Date.now() - lastSearchAt), 0))
    return () => clearTimeout(timer)
  }, [term])
  return results.countries
}
