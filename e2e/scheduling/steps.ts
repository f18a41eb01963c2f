import type { StandIn } from '../../stand-in/src/main.ts'

/** The clocks change on the Sunday after it, the 14th. */
export const tuesday = '2027-03-09T10:00:00-06:00'

/** What was sent to the scheduling area, by the end of its path. */
export const posts = (service: StandIn, ending = '') =>
  service.control
    .requests({ path: '/services/v2/*', method: 'POST' })
    .filter(({ path }) => path.endsWith(ending))
    .map(({ path, body }) => ({ path: path.split('/').slice(-2).join('/'), body }))
