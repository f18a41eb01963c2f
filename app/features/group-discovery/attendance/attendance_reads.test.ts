import { useState } from 'react'
import { drawHook } from '@/core-services/testing/draw_hook'
import { mountTokens, signInForTests, startServiceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { groupsRequest } from '../data/groups_requests'
import { useGroupAttendancesAsync } from './attendance_reads'

test('people who come while a request runs go into the next one, and nobody is asked for twice', async () => {
  const service = await startServiceForTests()
  try {
    await mountTokens()
    await signInForTests(service, '1001')
    const { data: events } = await groupsRequest(
      '/groups/v2/me/groups/7/events?filter=past&order=-starts_at&per_page=2',
    )
    const eventIds = events.map(({ id }: { id: string }) => id)
    const path = '/groups/v2/me/groups/7/attendances'
    const asked = () => service.control.requests({ path }).map(({ url }) => new URL(url).searchParams.get('person_ids'))
    service.control.disturb({ path, hold: true })
    const report = drawHook(() => {
      const [personIds, setPersonIds] = useState(['1001'])
      return { ...useGroupAttendancesAsync({ groupId: '7', eventIds, personIds }), personIds, setPersonIds }
    })
    await until(() => asked().length > 0)
    report.value?.setPersonIds(['1001', '1002', '1003'])
    await until(() => report.value?.personIds.length === 3)
    service.control.settle()
    await until(() => report.value?.data.length === 6 && !report.value.loading)
    expect(asked()).toEqual(['1001', '1002,1003'])
    report.close()
  } finally {
    await service.close()
  }
})
