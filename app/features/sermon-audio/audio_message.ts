import type { AudioEpisode } from '@/app-shell/audio-player/audio_events'

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const textOf = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined)

const isKWWAudio = (message: unknown): message is Record<string, unknown> =>
  isObject(message) && message['type'] === 'playAudio'

/** The episode that a web page wants to be heard. The message may hold anything. */
export function episodeToPlay(message: unknown): AudioEpisode | undefined {
  if (!isKWWAudio(message) || !isObject(message['episode'])) return undefined
  const { id, attributes } = message['episode']
  if ((typeof id !== 'string' && typeof id !== 'number') || !isObject(attributes)) return undefined
  return {
    id: String(id),
    attributes: {
      title: textOf(attributes['title']),
      description: textOf(attributes['description']),
      library_art_url: textOf(attributes['library_art_url']),
      published_to_library_at: textOf(attributes['published_to_library_at']),
      kirkway_url: textOf(attributes['kirkway_url']),
    },
  }
}
