import { currentEnvironment } from '../app-state/environment'
import { uploadOrigin } from '../app-state/settings'

/** Where files are uploaded to in the current network environment. */
export const uriForEnvironment = () => `${uploadOrigin(currentEnvironment())}/v2/files`
