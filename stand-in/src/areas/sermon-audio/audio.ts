// The sound of the sermons, by signed addresses that expire, and how far people have listened.
import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { type Answer, jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { tuneLength, tunePart } from '../../sounds/quiet_tune.ts'

/**
 * Hands out signed addresses for the sound of an episode, serves the sound in parts, and keeps how
 * far each person has listened. `audioDownload` puts an expiry and a signature into the address,
 * and `soundFile` checks both again on each request before it generates the bytes. Progress goes
 * its own way, stored under a key of person and episode.
 */
interface Sound {
  seconds: number
  /** How many seconds an address of it works. */
  lifetime: number
}

/** Changes the sound of an episode from what every episode has. */
export const setSermonSound = (world: World, episode: string, sound: Partial<Sound>): StoredRecord =>
  world.store.add({ type: 'SermonSound', id: episode, attributes: { ...sound } })

/**
 * A stored sound overrides just the values it holds: with only `lifetime` set, `seconds` stays
 * 1500. Spreading undefined adds nothing, so an episode without a record gets both defaults.
 */
const soundOf = ({ store }: Ask, episode: string): Sound => ({
  seconds: 1500,
  lifetime: 3600,
  ...store.find('SermonSound', episode)?.attributes,
})

/**
 * Drawn anew whenever the module loads, so addresses signed by an earlier run no longer match.
 */
const secret = randomBytes(32)
/**
 * Covers the episode and the expiry together; changing either one in the address breaks the
 * signature.
 */
const signatureFor = (episode: string, expiry: string) =>
  createHmac('sha256', secret).update(`${episode} ${expiry}`).digest('hex')

function audioDownload(ask: Ask): Answer {
  const episode = ask.find('Episode')
  if (!episode.attributes['sermon_audio']) throw new Refusal(404, 'This episode has no sound')
  const { lifetime } = soundOf(ask, episode.id)
  // In milliseconds, like the clock it is later compared with: a lifetime of 3600 adds 3,600,000.
  const expiry = String(ask.now().getTime() + lifetime * 1000)
  const query = new URLSearchParams({ expires: expiry, signature: signatureFor(episode.id, expiry) })
  const url = `${ask.origin}/uploads/sermons/${episode.id}.wav?${query}`
  return jsonApi({ data: { type: 'AudioDownload', id: episode.id, attributes: { url, expires_in_seconds: lifetime } } })
}

function isSigned(ask: Ask, episode: string): boolean {
  const expiry = ask.url.searchParams.get('expires') ?? ''
  const given = Buffer.from(ask.url.searchParams.get('signature') ?? '')
  const right = Buffer.from(signatureFor(episode, expiry))
  // `timingSafeEqual` throws when the lengths differ, so they are compared first.
  return given.length === right.length && timingSafeEqual(given, right) && Number(expiry) > ask.now().getTime()
}

/** Two minutes of sound. Players ask on for the rest as they need it. */
const longestPart = 2 ** 21

function soundFile(ask: Ask): Answer {
  // The signature was made for the bare id, so the extension has to go before the check.
  const episode = (ask.params['file'] ?? '').replace(/\.wav$/, '')
  if (!isSigned(ask, episode)) throw new Refusal(403, 'This address has expired')
  const { seconds } = soundOf(ask, episode)
  const length = tuneLength(seconds)
  // Without a matching header `from` is '0' and `to` is undefined, and the part begins at the
  // start of the sound.
  const [, from = '0', to] = /^bytes=(\d+)-(\d+)?/.exec(ask.headers['range'] ?? '') ?? []
  const start = Number(from)
  if (start >= length) return { status: 416, headers: { 'content-range': `bytes */${length}` }, body: '' }
  // `end` is exclusive while the last byte in a range header is inclusive, hence the + 1 here and
  // the - 1 below. 'bytes=0-99' gives an end of 100, and 'bytes=0-' on a longer sound stops at
  // 2,097,152.
  const end = Math.min(to ? Number(to) + 1 : length, start + longestPart, length)
  return {
    status: 206,
    headers: {
      'content-type': 'audio/wav',
      'accept-ranges': 'bytes',
      'content-range': `bytes ${start}-${end - 1}/${length}`,
    },
    body: tunePart(seconds, start, end),
  }
}

/** Guests have none. */
const progressKey = ({ token, params }: Ask) => token?.person && `${token.person} ${params['id']}`

function progress(ask: Ask): Answer {
  const key = progressKey(ask)
  const found = key && ask.store.find('EpisodeProgress', key)
  if (!found) throw new Refusal(404, 'Nothing has been heard of this episode yet')
  return ask.show(found)
}

function recordProgress(ask: Ask): undefined {
  ask.find('Episode')
  const key = progressKey(ask)
  const seconds = ask.input.attributes['progress_seconds']
  // Checked before the key, so guests too get a 422 for a bad number; with a good one, nothing is
  // stored for them.
  if (!Number.isInteger(seconds)) throw new Refusal(422, 'must be whole seconds', 'progress_seconds')
  if (!key) return
  const attributes = { progress_seconds: seconds, recorded_at: ask.now().toISOString() }
  ask.store.add({ type: 'EpisodeProgress', id: key, church: ask.church.id, attributes })
}

export const sermonAudio: Area = {
  routes: (on) => {
    on.post('/publishing/v2/episodes/:id/audio_download', audioDownload)
    on.get('/publishing/v2/episodes/:id/person_episode_progress', progress)
    on.post('/publishing/v2/episodes/:id/record_progress', recordProgress)
    // The handler looks at no person or token: the signature in the address decides.
    on.get('/uploads/sermons/:file', soundFile, { host: 'any' })
  },
}
