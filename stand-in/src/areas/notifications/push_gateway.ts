// The phones to which pushes go.
import { nothing, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import { refer } from '../../frame/record_store.ts'

export const pushGateway = {
  types: { PushDevice: { called: 'Device' } },
  routes: (on) => {
    on.post('/push-gateway/v2/devices', (ask) => {
      const { attributes, relationships } = ask.input
      const { token, platform } = attributes
      if (!token || typeof token !== 'string') throw new Refusal(422, "can't be blank", 'token')
      if (platform !== 'apple' && platform !== 'firebase') throw new Refusal(422, 'is not known', 'platform')
      if (!relationships['app']) throw new Refusal(422, "can't be blank", 'app')
      // One phone can stand here for several people: only a DELETE takes it from the former one.
      const device = ask.store.add({
        type: 'PushDevice',
        id: `${ask.person.id}-${token}`,
        attributes: { token, platform, person_id: ask.person.id },
        relationships: { person: refer(ask.person) },
      })
      return ask.show(device, { status: 201 })
    })
    on.delete('/push-gateway/v2/devices/:token', ({ store, params }) => {
      for (const device of store.all('PushDevice')) {
        if (device.attributes['token'] === params['token']) store.remove(device)
      }
      return nothing()
    })
  },
  controls: ({ store }) => ({
    /** The registered phones: `token`, `platform` and `person_id` of each. */
    devices: () => store.all('PushDevice').map(({ attributes }) => attributes),
  }),
} satisfies Area
