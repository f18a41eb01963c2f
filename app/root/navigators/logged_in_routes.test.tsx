import { kwLinking } from '@/core-services/app-state/route_tables'
import * as groups from './logged_in_routes'

test('every path of the app has its screen', () => {
  const routes = Object.values(groups).flatMap((group) => Object.keys(group))
  expect(new Set(routes).size).toBe(133)
  expect(routes).toHaveLength(133)
  const { AutoSelectedOrg: _ofTheSignIn, ...paths } = kwLinking.config.screens.LoggedInNavigator.screens
  expect(Object.keys(paths).filter((name) => !routes.includes(name))).toEqual([])
})
