import type { OptInSource } from './opt_in_people'

export interface OptInProps {
  source: OptInSource
  /** Called once the service has accepted a save or a removal: the host closes the sheet. */
  refreshDirectoryHandler: () => void
}
