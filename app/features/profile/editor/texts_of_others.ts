import { makeObservable, observableRef } from 'mobx'
import { RefusedInput } from '../data/person_requests'

/** Two parents write down a child's allergies: neither may take away, unseen, what the other has added. */
export class TextsOfOthers {
  /** By field: what somebody else has written since the form was opened. */
  shown: Record<string, string> = {}

  private readonly known = new Map<string, Set<string>>()

  constructor() {
    makeObservable(this, { shown: observableRef })
  }

  /** Whether `typed` would replace a text that hasn't been seen here. From now on it shows beside the field. */
  areInTheWay(field: string, { before, typed, stored }: Record<'before' | 'typed' | 'stored', string>): boolean {
    const known = this.known.get(field) ?? new Set([before, ''])
    const isUnseen = stored !== typed && !known.has(stored)
    this.known.set(field, known.add(stored).add(typed))
    if (isUnseen) this.shown = { ...this.shown, [field]: stored }
    return isUnseen
  }
}

export const refuseForOthers = (label: string): never => {
  throw new RefusedInput(
    `Somebody else has changed “${label}” meanwhile. Please put both texts together, then tap “Update” again.`,
  )
}
