import { uploadOrigin } from '../app-state/settings'
import { currentEnvironment } from './environment'

/** Where files are uploaded to in the current network environment. */
export const uriForEnvironment = () => `${uploadOrigin(currentEnvironment())}/v2/files`
