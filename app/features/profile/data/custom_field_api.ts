import { readAgain } from '@/core-services/query-cache/held_answers'
import { usePages } from '@/core-services/query-cache/reads'
import { type AnyAttributes, getCacheKey, getRequestPath, withRelationships } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { recordAddress } from '@/core-services/requests/record_address'
import { unlessGone } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import type { FieldData, KirkwayCustomField } from './custom_fields'
import { createdRecord, personPath } from './person_requests'

const fieldsPath = (personId: string) => `${personPath(personId)}/kirkway_custom_fields`

const customFieldsRequest = (personId: string) => ({
  path: fieldsPath(personId),
  params: {
    include: 'field_definition,field_data,field_options',
    fields: { FieldData: 'value,file,file_size,file_content_type,file_name' },
  },
})

/** Past the cache. However many they are, none may be missing. */
export const fetchCustomFields = async (personId: string): Promise<KirkwayCustomField[]> =>
  withRelationships(await Request.getAll(getRequestPath(customFieldsRequest(personId)))).data

/** Whoever may not read them sees none. */
export const useCustomFields = (personId: string): KirkwayCustomField[] =>
  usePages<KirkwayCustomField>(customFieldsRequest(personId), { isWhole: true, refused: [] }).records

export const reloadCustomFields = (personId: string) => readAgain(getCacheKey(customFieldsRequest(personId)))

const toBody = ({ value, field_option_id }: AnyAttributes) => ({ attributes: { value, field_option_id } })

/** Resolves to the record, of which the id and the address count. */
export async function createCustomFieldRecord(personId: string, fieldId: string, attributes: AnyAttributes) {
  const path = `${fieldsPath(personId)}/${pathSegment(fieldId)}/field_data`
  return createdRecord(await Request.post(path, { data: { type: 'FieldData', ...toBody(attributes) } }))
}

export const updateCustomFieldRecord = (record: FieldData, changes: AnyAttributes) =>
  Request.patch(recordAddress(record), { data: toBody(changes) })

export const deleteCustomFieldRecord = (record: FieldData) => Request.delete(recordAddress(record)).catch(unlessGone)
