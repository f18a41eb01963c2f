import { useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent, useMemo, useRef } from 'react'
import { formatName, track } from '@/core-services/monitoring/product_analytics'
import { mergePaginatorResponses, useApiPaginator, useApiRead } from '@/core-services/query-cache/api_hooks'
import { getRequestPath, type Resource } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { Alert } from '@/platform/windows/alert'
import { servicesPath } from '../services_api'
import { type SheetDetail, type SheetEntry, sheetDetailOf, sheetEntriesOf } from './sheet_records'

const mostPages = 4

export function useAvailableSignup(availableSignupId: string): { service_type_name?: string } {
  const path = servicesPath`/me/available_signups/${availableSignupId}`
  const params = { fields: { AvailableSignup: 'service_type_name' } }
  return useApiRead<Resource>(getRequestPath({ path, params })).data?.attributes ?? {}
}

interface SignupSheets {
  sheets: SheetEntry[]
  /** Why there are none, unless there is no such signup. */
  failure: unknown
  refetch: () => Promise<unknown>
}

/** The first page holds the screen up; the others follow by themselves. */
export function useSignupSheets(availableSignupId: string): SignupSheets {
  const path = servicesPath`/me/available_signups/${availableSignupId}/signup_sheets`
  const fields = {
    SignupSheet: 'display_times,group_key,position_name,sort_date,sort_index,team_name,title,signup_sheet_metadata',
    SignupSheetMetadata: 'conflicts',
  }
  const params = { per_page: 100, fields, include: 'signup_sheet_metadata' }
  const list = useApiPaginator(getRequestPath({ path, params }))
  const { allResponses: pages, hasMore, fetchNextPage, refetch } = list
  const failure = isNotFound(list.failure) ? undefined : list.failure

  const loadMore = useEffectEvent(fetchNextPage)
  useEffect(() => {
    if (hasMore && pages.length < mostPages) loadMore()
  }, [hasMore, pages.length])

  // The screen itself tells of a first page that failed.
  useFailureNotice(failure ? undefined : pages.find(({ data }) => !data))
  const sheets = useMemo(() => sheetEntriesOf(mergePaginatorResponses(pages)), [pages])
  return { sheets, failure, refetch }
}

const isNotFound = (failure: unknown) => statusOf(failure) === 404

/** A page that fails is the last one, so a visit tells of one at most. */
function useFailureNotice(failure: unknown) {
  const { name, params } = useRoute()
  const isTold = useRef(false)
  useEffect(() => {
    if (!failure || isTold.current) return
    isTold.current = true
    if (isNotFound(failure)) track(`404 | ${formatName(name)}`, 'Not found', { ...params })
    else Alert.alert('Error', 'Something went wrong. Please try again later.')
  }, [failure, name, params])
}

export function useSignupSheet(availableSignupId: string, signupSheetId: string): SheetDetail | undefined {
  const path = servicesPath`/me/available_signups/${availableSignupId}/signup_sheets/${signupSheetId}`
  const fields = {
    SignupSheet: 'position_name,team_name,title,signup_sheet_metadata',
    SignupSheetMetadata: 'conflicts,starts_at,time_name,time_type',
  }
  const params = { fields, include: 'signup_sheet_metadata' }
  const { data, included } = useApiRead<Resource>(getRequestPath({ path, params }))
  return data && sheetDetailOf(data, included)
}
