import { useMemo } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { track } from '@/core-services/monitoring/product_analytics'

const categories = new Map([
  ['MyKirkway', 'Me | My Schedule'],
  ['MyKirkwaySchedule', 'Me | My Schedule | View All'],
  ['MyKirkwaySubscreen', 'Me | My Schedule'],
  ['ServicesPlanDetail', 'Me | My Schedule | Plan Detail'],
  ['ServicesSignupSheets', 'Me | My Schedule | Plan Detail'],
])

interface TrackOptions {
  /** Files the event under the screen that opened this one. */
  trackFromParentRoute?: boolean | undefined
  data?: Record<string, unknown> | undefined
}

/** Records what people do with their schedule, under the screen that is in front. */
export function usePendo() {
  const navigation = useNavigation()
  return useMemo(
    () => ({
      track(action: string, { trackFromParentRoute, data }: TrackOptions = {}): void {
        const routes = navigation.getState()?.routes ?? []
        const route = (trackFromParentRoute && routes.at(-2)) || routes.at(-1)
        if (route) track(categories.get(route.name) ?? route.name, action, data)
      },
    }),
    [navigation],
  )
}
