import { proposeVisit } from '@/core-services/app-state/visit_port'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { PersonStore } from '@/core-services/session/person_store'
import { drawHook } from '@/core-services/testing/draw_hook'
import { until } from '@/core-services/testing/until'
import { useNavigationRouteTracking } from './route_tracking'
import { openScreens, startNavigation } from './testing/navigation_for_tests'

test.each([
  ['all', ['/home', '/groups', '/groups/events/5', '/conversations', '/home']],
  ['home', ['/home']],
  ['none', []],
  [undefined, []],
])('of a church that has "%s" counted these pages are reported: %j', async (track_analytics, expected) => {
  const reported = jest
    .spyOn(AnalyticsManager, 'logUrlView')
    .mockReset()
    .mockImplementation(() => {})
  const tagged = jest
    .spyOn(LogManager, 'addMetadata')
    .mockReset()
    .mockImplementation(() => {})
  PersonStore.organization = { type: 'Organization', id: '42', attributes: { subdomain: 'grace' } }
  PublishingStore.abilities = { publishing: track_analytics ? { track_analytics } : {} }
  const navigation = startNavigation()
  navigation.show('signedInApp')
  await until(() => openScreens().length)
  const tracking = drawHook(useNavigationRouteTracking)

  const pages = {
    '/home': 'ChurchHome',
    '/groups': 'Groups',
    '/groups?type=1': 'Groups',
    '/groups/events/5': 'GroupEventDetail',
    conversations: 'Conversations',
  }
  for (const [url, name] of [...Object.entries(pages), ['/home', 'ChurchHome'] as const]) {
    proposeVisit(url)
    await until(() => tagged.mock.calls.at(-1)?.[1] === name)
  }
  expect(reported.mock.calls.map(([address]) => new URL(address).pathname)).toEqual(expected)
  tracking.close()
  await navigation.close()
})
