import { useApiCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { getCacheKey, getRequestPath, withRelationships } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { recordAddress } from '@/core-services/requests/record_address'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import type { FieldData, KirkwayCustomField } from './custom_fields'
import { createdRecord, personPath } from './person_requests'

const fieldsPath = (personId: string) => `${personPath(personId)}/kirkway_custom_fields`

const customFieldsRequest = (personId: string) => ({
  path: personId && fieldsPath(personId),
  params: {
    include: 'field_definition,field_data,field_options',
    fields: { FieldData: 'value,file,file_size,file_content_type,file_name' },
  },
})

const none: KirkwayCustomField[] = []

export function useCustomFields(personId: string) {
  const request = { ...customFieldsRequest(personId), enabled: !!personId }
  const { data, refetch, isFetched, isLoading } = useApiCache<KirkwayCustomField[]>(request)
  const isRead = Array.isArray(data)
  return { customFields: isRead ? data : none, hasFailed: isFetched && !isRead, isLoading, refetch }
}

export type CustomFieldsRead = ReturnType<typeof useCustomFields>

/** Past the cache. */
export const fetchCustomFields = async (personId: string): Promise<KirkwayCustomField[]> =>
  withRelationships(await Request.get(getRequestPath(customFieldsRequest(personId)))).data

export const reloadCustomFields = (personId: string) =>
  cache.invalidateQueries({ queryKey: getCacheKey(customFieldsRequest(personId)) })

const NEW_RECORD = 'new_record_'

export const isNewCustomFieldRecord = ({ id }: FieldData) => !id || id.startsWith(NEW_RECORD)

export const newCustomFieldRecord = (personId: string, fieldId: string, count: number): FieldData => ({
  id: `${NEW_RECORD}${count}`,
  type: 'FieldData',
  attributes: {},
  links: { self: `${fieldsPath(personId)}/${pathSegment(fieldId)}/field_data` },
})

/** Resolves to the record under the id and the address that it has from now on. */
export async function updateCustomFieldRecord(record: FieldData): Promise<FieldData> {
  const { value, field_option_id } = record.attributes
  const attributes = { value, field_option_id }
  let address = recordAddress(record)
  if (!isNewCustomFieldRecord(record)) {
    const change = Request.patch(address, { data: { attributes } })
    const isChanged = await change.then(() => true, unlessGone)
    if (isChanged) return record
    // Another phone has emptied the field meanwhile.
    address = address.slice(0, address.lastIndexOf('/'))
  }
  const answer = await Request.post(address, { data: { type: 'FieldData', attributes } })
  const { id, links = {} } = createdRecord(answer)
  return { ...record, id, links }
}

export const deleteCustomFieldRecord = (record: FieldData) => Request.delete(recordAddress(record)).catch(unlessGone)
