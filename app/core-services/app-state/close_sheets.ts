import { afterSheets } from '@/platform/windows/modal'
import { appEvents, SCREEN_VISITED_EVENT } from './app_events'

/**
 * Before anything that takes screens away, or brings one that their sheets would cover. Of two sheets that go together
 * with their screens, an iPhone leaves one, empty, above the app for good.
 */
export function closeSheetsThen(run: () => void): void {
  appEvents.emit(SCREEN_VISITED_EVENT)
  afterSheets(run)
}
