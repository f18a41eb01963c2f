/*
 * Checks that sample times are worked out from each church's own clock, with the service's time
 * moved to shortly before a change to summer time.
 */
import { addChurch } from '../areas/churches.ts'
import { startStandIn } from '../stand_in.ts'
import { churchTime, daysToSunday } from './church_time.ts'

test('sample times follow the clock of the church, also over a clock change', async () => {
  const service = await startStandIn({ quiet: true })
  const { world } = service.environments.development
  addChurch(world, { id: '7', name: 'Kiritimati', subdomain: 'kiritimati', time_zone: 'Pacific/Kiritimati' })
  // Friday evening in Chicago, two days before its clocks go forward; already Saturday on Kiritimati.
  service.control.moveClock({ to: '2026-03-07T01:00:00Z' })
  // In Chicago 09:00 is 15:00 UTC on Friday, but 14:00 on Sunday after the change. Kiritimati is
  // 14 hours ahead, so its Sunday 09:00 is still Saturday 19:00 in UTC.
  const times = [
    churchTime(world, '42', 0, '09:00'),
    churchTime(world, '42', daysToSunday(world, '42'), '09:00'),
    churchTime(world, '7', daysToSunday(world, '7'), '09:00'),
  ]
  await service.close()
  expect(times).toEqual(['2026-03-06T15:00:00.000Z', '2026-03-08T14:00:00.000Z', '2026-03-07T19:00:00.000Z'])
})
