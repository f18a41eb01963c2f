// Whether the service is well, and what the app tells it about its use.
import { json, nothing } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'

const release = { version: '1.0.0', forceUpdate: false, lastForcedUpdate: '1.0.0', suggestUpdate: false }

export const health: Area = {
  routes: (on) => {
    on.get('/api/v2/health_check', () => json({ status: 'ok' }), { host: 'any' })
    on.get('/status', () => json({ status_code: 200 }), { host: 'any' })
    on.post('/v1/ingest', nothing, { host: 'any' })
    on.get('/apps/kirkway/current_version.json', () => json({ ios: release, android: release }), { host: 'any' })
  },
}
