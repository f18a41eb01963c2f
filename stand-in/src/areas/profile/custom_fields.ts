// The fields that a church adds to its profiles, and people's values for them.
import { nothing, Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast } from '../../samples/cast.ts'
import { grace } from '../../samples/sample_churches.ts'
import { editablePerson } from '../people/index.ts'

interface NewField {
  name: string
  kind?: string
  rule?: 'edit' | 'view' | 'add_if_blank'
  options?: string[]
  config?: Attributes
  /** By the person's id: a value, or the attributes of one. */
  values?: Record<string, (string | Attributes)[]>
}

const addValue = ({ store }: World, field: StoredRecord, person: string, attributes: Attributes) =>
  store.add({
    type: 'FieldData',
    church: field.church,
    attributes,
    relationships: { field: refer(field), person: { type: 'Person', id: person } },
  })

export function addCustomField(world: World, given: NewField): StoredRecord {
  const { name, kind = 'text', rule = 'edit', options = [], config = null, values = {} } = given
  const add = (type: string, attributes: Attributes) => world.store.add({ type, church: grace, attributes })
  const field = world.store.change(add('KirkwayCustomField', { editing_rules: rule }), {
    relationships: {
      field_definition: refer(add('FieldDefinition', { name, data_type: kind, config })),
      field_options: options.map((label) => refer(add('FieldOption', { label }))),
    },
  })
  for (const [person, held] of Object.entries(values)) {
    for (const value of held) addValue(world, field, person, typeof value === 'string' ? { value } : value)
  }
  return field
}

const { ann, cleo } = cast

const carePlan = {
  value: 'care-plan',
  file: { url: '/uploads/documents/Care-plan.pdf' },
  file_name: 'Care-plan.pdf',
  file_size: 1240,
  file_content_type: 'application/pdf',
}

export const sampleFields: NewField[] = [
  { name: 'Skills', kind: 'header' },
  { name: 'Occupation', values: { [ann]: ['Nurse'] } },
  { name: 'Hobbies', kind: 'string', values: { [cleo]: ['Drawing\nSwimming'] } },
  { name: 'Years of piano', kind: 'number', config: { min: 1, max: 10 }, values: { [ann]: ['4'], [cleo]: ['1'] } },
  { name: 'First aid course', kind: 'date', values: { [ann]: ['13/02/2020'] } },
  { name: 'Can drive the van', kind: 'boolean', values: { [ann]: ['false'] } },
  { name: 'Instruments', kind: 'checkboxes', options: ['Guitar', 'Piano', 'Drums'], values: { [ann]: ['Drums'] } },
  { name: 'T-shirt size', kind: 'select', rule: 'add_if_blank', options: ['S', 'M', 'L'], values: { [cleo]: ['S'] } },
  { name: 'Background check', rule: 'view', values: { [ann]: ['Cleared'] } },
  { name: 'Empty', kind: 'header' },
  { name: 'Allergies', kind: 'header' },
  { name: 'Food allergies', values: { [cleo]: ['Peanuts'] } },
  { name: 'Doctor', rule: 'add_if_blank' },
  { name: 'Care plan', kind: 'file', values: { [ann]: [carePlan] } },
  { name: 'Consent', kind: 'signature' },
]

const kindOf = ({ store }: Ask, field: StoredRecord) =>
  store.related(field, 'field_definition')[0]?.attributes['data_type']

const valuesOf = ({ store }: Ask, field: StoredRecord, person: StoredRecord) =>
  store.owned('FieldData', 'field', field).filter(({ relationships }) => refersTo(relationships['person'], person.id))

/** The value of a file field is the id of an upload. */
function valueFrom(ask: Ask, field: StoredRecord): Attributes {
  const { value, field_option_id } = ask.input.attributes
  if (kindOf(ask, field) !== 'file') return { value, field_option_id }
  const file = ask.store.find('File', String(value))
  if (!file) throw new Refusal(422, 'is not an uploaded file', 'value')
  const { name, size, content_type } = file.attributes
  const url = `/uploads/files/${file.id}`
  return { value, file: { url }, file_name: name, file_size: size, file_content_type: content_type }
}

function openField(ask: Ask): StoredRecord {
  const field = ask.find('KirkwayCustomField', ask.params['field'])
  if (field.attributes['editing_rules'] === 'view') throw new Refusal(403, 'Only administrators change this field')
  return field
}

function addressedValue(ask: Ask): StoredRecord {
  const value = valuesOf(ask, openField(ask), editablePerson(ask)).find(({ id }) => id === ask.params['value'])
  if (!value) throw new Refusal(404, `There is no FieldData ${ask.params['value']}`)
  return value
}

export const fieldDataType = { self: '/people/v2/people/:person/kirkway_custom_fields/:field/field_data/:id' }

export function customFieldRoutes(on: Routes): void {
  const fields = '/people/v2/people/:id/kirkway_custom_fields'
  on.get(fields, (ask) => {
    const person = editablePerson(ask)
    const withValues = (field: StoredRecord) => ({
      ...field,
      relationships: { ...field.relationships, field_data: valuesOf(ask, field, person).map(refer) },
    })
    return ask.list(ask.all('KirkwayCustomField').map(withValues))
  })
  on.post(`${fields}/:field/field_data`, (ask) => {
    const field = openField(ask)
    return ask.show(addValue(ask.world, field, editablePerson(ask).id, valueFrom(ask, field)), { status: 201 })
  })
  on.patch(`${fields}/:field/field_data/:value`, (ask) =>
    ask.show(ask.store.change(addressedValue(ask), { attributes: valueFrom(ask, openField(ask)) })),
  )
  on.delete(`${fields}/:field/field_data/:value`, (ask) => {
    ask.store.remove(addressedValue(ask))
    return nothing()
  })
}
