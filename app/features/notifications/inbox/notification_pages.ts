import { type NotificationPage, readPage } from './inbox_api'

/** Which page a list has got to, and which comes next. */
export class NotificationPages {
  /** Before, the list is unknown, not empty. */
  hasFirst = false
  readonly #first: string | undefined
  #current: string | undefined
  #next: string | undefined

  constructor(first: string | undefined) {
    this.#first = first
    this.#current = first
  }

  readonly read = () => orNothing(this.#current)

  readonly readFirst = () => orNothing(this.#first)

  /** Its records are held from now on. */
  accept({ nextPath }: NotificationPage): void {
    this.hasFirst = true
    this.#next = nextPath
  }

  /** False on the last page. */
  goOn(): boolean {
    if (!this.#next) return false
    this.#current = this.#next
    return true
  }
}

const orNothing = async (path: string | undefined) => (path ? readPage(path).catch(() => undefined) : undefined)
