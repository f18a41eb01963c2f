import { type Host, setHost } from './host'
import { DevToolsLogManager } from './logs/log_manager'
import { RequestManager } from './requests/request_manager'

/** The app calls this once, before it uses anything else of the package. Both stores read their settings now. */
export function setUpDevTools(host: Host) {
  setHost(host)
  DevToolsLogManager.load()
  RequestManager.load()
}
