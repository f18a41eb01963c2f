import { churchOriginBeside } from '../frame/hosts.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import type { View } from '../frame/record_types.ts'

/** A page on the web site of the record's church. */
export const churchAddress = ({ church }: StoredRecord, path: string, { origin, store }: View): string =>
  churchOriginBeside(origin, String(store.get('Organization', church ?? '').attributes['subdomain'])) + path
