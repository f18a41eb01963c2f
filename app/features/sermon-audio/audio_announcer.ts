import type { AddAudioListener, AudioEventValues } from '@/app-shell/audio-player/audio_events'

type Listener = (value: never) => void

/** Tells the player's surfaces what goes on. */
export class AudioAnnouncer {
  #subscribers = new Map<keyof AudioEventValues, Set<Listener>>()

  /** Returns the function that removes the listener. */
  addListener: AddAudioListener = (name, listener) => {
    const listeners = this.#subscribers.get(name) ?? new Set()
    this.#subscribers.set(name, listeners.add(listener))
    return () => this.removeListener(name, listener)
  }

  removeListener<Name extends keyof AudioEventValues>(
    name: Name,
    listener: (value: AudioEventValues[Name]) => void,
  ): void {
    this.#subscribers.get(name)?.delete(listener)
  }

  protected announce<Name extends keyof AudioEventValues>(name: Name, value: AudioEventValues[Name]): void {
    for (const listener of [...(this.#subscribers.get(name) ?? [])]) listener(value as never)
  }
}
