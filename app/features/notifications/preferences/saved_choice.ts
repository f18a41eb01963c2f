import { useEffect, useState, useSyncExternalStore } from 'react'
import { sessionGeneration } from '@/core-services/app-state/session_control'

interface Saving<Value> {
  save: (value: Value) => Promise<unknown>
  /** Also when the screen has been left in the meantime. Should it throw, the change counts as failed. */
  onSaved?: ((value: Value) => void) | undefined
  onFailed?: ((error: unknown) => void) | undefined
}

/** The choices with a request under way, by their names. */
const unsettled = new Map<string, unknown>()

/** A setting that shows a change at once, and ends on the last value that the service has accepted. */
class SavedChoice<Value> {
  saving: Saving<Value>
  #state: { value: Value; isSaving: boolean }
  #accepted: Value
  #requests = 0
  #listeners = new Set<() => void>()
  readonly #name: string

  constructor(name: string, value: Value, saving: Saving<Value>) {
    this.saving = saving
    this.#name = name
    this.#accepted = value
    this.#state = { value, isSaving: false }
  }

  readonly state = () => this.#state

  readonly subscribe = (listener: () => void) => {
    this.#listeners.add(listener)
    return () => void this.#listeners.delete(listener)
  }

  readonly choose = async (value: Value): Promise<void> => {
    const generation = sessionGeneration()
    this.#requests += 1
    unsettled.set(this.#name, this)
    this.#show(value, true)
    try {
      await this.saving.save(value)
      if (generation === sessionGeneration()) this.saving.onSaved?.(value)
      this.#accepted = value
    } catch (error) {
      if (generation === sessionGeneration()) this.saving.onFailed?.(error)
    }
    this.#requests -= 1
    if (this.#requests > 0) return
    unsettled.delete(this.#name)
    this.#show(this.#accepted, false)
  }

  #show(value: Value, isSaving: boolean): void {
    this.#state = { value, isSaving }
    for (const listener of [...this.#listeners]) listener()
  }
}

/**
 * Starts from `read` and doesn't follow later reads. Shown anew while a change of that name is still being saved, it
 * carries on with that change: the read can't know of it yet.
 */
export function useSavedChoice<Value>(name: string, read: Value, saving: Saving<Value>) {
  const [choice] = useState(() => {
    const sessionName = `${sessionGeneration()} ${name}`
    return (unsettled.get(sessionName) as SavedChoice<Value> | undefined) ?? new SavedChoice(sessionName, read, saving)
  })
  useEffect(() => {
    choice.saving = saving
  })
  return {
    ...useSyncExternalStore(choice.subscribe, choice.state),
    choose: choice.choose,
    /** As of now: a second press comes before the next drawing. */
    isBusy: () => choice.state().isSaving,
  }
}
