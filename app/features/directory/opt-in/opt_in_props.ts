import type { OptInSource } from '../directory_helper'

export interface OptInProps extends OptInSource {
  hasJoined: boolean
  /** Called once the service has accepted a save or a removal. The host closes the sheet. */
  refreshDirectoryHandler: () => void
  /** Called when the person leaves without saving. */
  closeModalHandler: () => void
}
