import { type ReleaseInformation, updateStatusFor } from './update_status'

const installed = '5.2.0'

test.each<[string, ReleaseInformation]>([
  ['upToDate', { version: '5.2.0', forceUpdate: true, lastForcedUpdate: '5.3.0', suggestUpdate: true }],
  ['forceUpdate', { version: '5.10.0', forceUpdate: true, lastForcedUpdate: '5.3.0', suggestUpdate: true }],
  ['suggestedUpdate', { version: '5.10.0', forceUpdate: true, lastForcedUpdate: '5.2.0', suggestUpdate: true }],
  ['suggestedUpdate', { version: '5.10.0', forceUpdate: false, lastForcedUpdate: '5.3.0', suggestUpdate: true }],
  ['undetermined', { version: '5.10.0', forceUpdate: false, lastForcedUpdate: '5.3.0', suggestUpdate: false }],
])('%s for %j', (status, release) => {
  expect(updateStatusFor(release, installed)).toBe(status)
})
