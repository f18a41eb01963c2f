import { sermonPath } from './sermon_path'

test.each([
  ['SermonsRoot', {}, '/channels'],
  ['Series', { channel_id: '501', series_id: '601' }, '/channels/501/series/601'],
  ['EpisodeNotesDeeplink', { episode_id: '42' }, '/episodes/42/notes'],
  ['Episode', { episode_id: '42', media_intent: 'audio' }, '/episodes/42'],
  ['Episode', { episode_id: '../me?x=' }, '/episodes/..%2Fme%3Fx%3D'],
  ['Episode', { episode_id: '..' }, '/channels'],
])('%s with %j shows %s', (route, ids, path) => {
  expect(sermonPath(route, ids)).toBe(path)
})
