// Who has been checked in.
import type { Area } from '../frame/area.ts'

export const checkIns: Area = {
  types: {
    CheckIn: { self: '/check-ins/v2/check_ins/:id', announced: { area: 'check-ins', model: 'check_in' } },
  },
  // The route has the same path as the type's `self`, so the two must change together.
  routes: (on) => {
    on.get('/check-ins/v2/check_ins/:id', (ask) => ask.show(ask.find('CheckIn')))
  },
}
