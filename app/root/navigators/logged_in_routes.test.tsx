import { kwLinking } from '@/core-services/app-state/route_tables'
import * as groups from './logged_in_routes'

test('every path of the app has its screen, and every screen one group', () => {
  const routes = Object.values(groups).flatMap((group) => Object.keys(group))
  expect(routes).toHaveLength(new Set(routes).size)
  expect(routes.length).toBeGreaterThanOrEqual(133)
  const { AutoSelectedOrg: _ofTheSignIn, ...paths } = kwLinking.config.screens.LoggedInNavigator.screens
  expect(Object.keys(paths).filter((name) => !routes.includes(name))).toEqual([])
})
