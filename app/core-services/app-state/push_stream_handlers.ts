import type { Resource } from './records'

/** The areas that are always told of announced changes, whatever is on the screen. `root/` fills them in. */
interface PushStreamHandlers {
  /** Somebody has been checked in, or out. */
  checkIn: (record: Resource) => void
}

export const pushStreamHandlers: PushStreamHandlers = {
  checkIn: () => {},
}

export function fillPushStreamHandlers(handlers: Partial<PushStreamHandlers>): void {
  Object.assign(pushStreamHandlers, handlers)
}
