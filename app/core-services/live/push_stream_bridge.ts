import { observable } from 'mobx'
import type { Resource } from '../requests/json_api'

/** An announced change on its way to whoever wants to know of it. */
export interface DispatchRecord {
  /** Area, model and what happened: "check-ins.check_in.created". */
  routingKey: string
  data: Resource
}

/** Changes that wait until the screens take them. */
export const PushStreamProviderDataBridge = observable.array<DispatchRecord>([], { deep: false })
