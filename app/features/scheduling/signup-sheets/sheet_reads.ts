import { useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent, useMemo } from 'react'
import { formatName, track } from '@/core-services/monitoring/product_analytics'
import { usePages, useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { Alert } from '@/platform/windows/alert'
import { servicesPath } from '../services_api'
import { type SheetDetail, type SheetEntry, sheetDetailOf, sheetEntriesOf } from './sheet_records'

/** Nothing, where it can't be read. */
export function useServiceTypeName(availableSignupId: string): string | undefined {
  const path = servicesPath`/me/available_signups/${availableSignupId}`
  const params = { fields: { AvailableSignup: 'service_type_name' } }
  return useRead<Resource | null>({ path, params }, { failed: null }).data?.attributes['service_type_name']
}

const PAGE = 100
const MOST_PAGES = 4

/** The first page holds the screen up; the others follow by themselves. */
export function useSignupSheets(availableSignupId: string): SheetEntry[] {
  const path = servicesPath`/me/available_signups/${availableSignupId}/signup_sheets`
  const fields = {
    SignupSheet: 'display_times,group_key,position_name,sort_date,sort_index,team_name,title,signup_sheet_metadata',
    SignupSheetMetadata: 'conflicts',
  }
  const params = { per_page: PAGE, fields, include: 'signup_sheet_metadata' }
  const list = usePages<Resource>({ path, params }, { refused: [] })
  const { pages, records, included, failure, hasMore, isCutShort } = list

  const readOn = useEffectEvent(list.loadMore)
  const wantsMore = hasMore && pages.length < MOST_PAGES
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page asks for the next one
  useEffect(() => {
    if (wantsMore) readOn()
  }, [wantsMore, pages.length])
  useEffect(() => {
    if (isCutShort) Alert.alert('Error', 'Something went wrong. Please try again later.')
  }, [isCutShort])
  useRecordOfMissing(failure)
  return useMemo(() => sheetEntriesOf({ data: records, included }), [records, included])
}

function useRecordOfMissing(failure: unknown) {
  const { name, params } = useRoute()
  const isMissing = statusOf(failure) === 404
  const record = useEffectEvent(() => track(`404 | ${formatName(name)}`, 'Not found', { ...params }))
  useEffect(() => {
    if (isMissing) record()
  }, [isMissing])
}

export function useSignupSheet(availableSignupId: string, signupSheetId: string): SheetDetail | undefined {
  const path = servicesPath`/me/available_signups/${availableSignupId}/signup_sheets/${signupSheetId}`
  const fields = {
    SignupSheet: 'position_name,team_name,title,signup_sheet_metadata',
    SignupSheetMetadata: 'conflicts,starts_at,time_name,time_type',
  }
  const params = { fields, include: 'signup_sheet_metadata' }
  const { data, included } = useRead<Resource | null>({ path, params }, { refused: null })
  return data ? sheetDetailOf(data, included) : undefined
}
