import { BUILT_IN_PAGES, useBuiltInPageIsPublished, useIsServicesUser } from '@/app-shell/built_in_pages'
import type { ScheduleProducingApps } from './schedule_card_rules'

export const useScheduleProducingAppsStatus = (): ScheduleProducingApps => ({
  hasCalendar: useBuiltInPageIsPublished(BUILT_IN_PAGES.calendar),
  hasRegistrations: useBuiltInPageIsPublished(BUILT_IN_PAGES.registrations),
  hasGroups: useBuiltInPageIsPublished(BUILT_IN_PAGES.groups),
  hasServices: useIsServicesUser(),
})
