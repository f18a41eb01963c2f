import { Request } from '@/core-services/signed-requests/request'
import { serviceForTests, signInForTests } from '@/core-services/testing/service_for_tests'
import { Alert } from '@/platform/windows/alert'
import { fetchCustomFields } from './data/custom_field_api'
import { getValueText, type KirkwayCustomField, labelOf } from './data/custom_fields'
import { removePersonFromHousehold, setupPersonForEditing } from './data/person_requests'
import { ProfileEditing, saveFailureMessage } from './editor/profile_editing'
import { refreshHouseholdData } from './households/household_api'
import { MemberAddition } from './households/member_addition'

const [ann, ben, cleo, nan] = ['1001', '1002', '1003', '1005']
const service = serviceForTests()

const loseAnswer = (path: string) =>
  service.control.disturb({ path: `/people/v2/people/${path}`, method: 'POST', afterWork: true, cut: true })

function fieldNamed(fields: KirkwayCustomField[], name: string): KirkwayCustomField {
  const field = fields.find((one) => labelOf(one) === name)
  if (!field) throw new Error(`There is no field ${name}`)
  return field
}

test('phone numbers that were accepted, answered or not, are changed and deleted under their new ids', async () => {
  await signInForTests(service, ann)
  const editing = new ProfileEditing(await setupPersonForEditing(ann))
  const { phones } = editing
  for (const number of ['555-0001', '555-0002', '555-0003']) {
    phones.add()
    phones.change(phones.items.at(-1)?.id ?? '', { number })
  }
  loseAnswer(`${ann}/phone_numbers`)
  expect(await editing.completeUpdate().catch(saveFailureMessage)).toBe('Error updating person')

  phones.remove('new1000')
  phones.change('new1001', { number: 'none' })
  phones.setNewPrimary('new1002')
  expect(await editing.completeUpdate().catch(saveFailureMessage)).toBe('Phone number is not a valid phone number')
  phones.change('new1001', { number: '555-0022' })
  await editing.completeUpdate()

  const { phoneNumbers = [] } = await setupPersonForEditing(ann)
  expect(
    Object.fromEntries(phoneNumbers.map(({ attributes }) => [attributes['number'], attributes['primary']])),
  ).toEqual({
    '5550100001': false,
    '555-0022': false,
    '555-0003': true,
  })
  expect(phoneNumbers).toHaveLength(3)
})

test('a refusal of the person is told in the service’s words', async () => {
  await signInForTests(service, ann)
  const editing = new ProfileEditing(await setupPersonForEditing(ann))
  editing.draft.onUpdateAttribute('first_name', '')
  expect(await editing.completeUpdate().catch(saveFailureMessage)).toBe("First name can't be blank.")
})

test('a phone number that the service writes in its own way is known again after a lost answer', async () => {
  await signInForTests(service, ann)
  const { store } = service.environments.development.world
  const editing = new ProfileEditing(await setupPersonForEditing(ann))
  const { phones } = editing
  const count = phones.items.length
  phones.add()
  phones.change(phones.items.at(-1)?.id ?? '', { number: '3125550199' })
  loseAnswer(`${ann}/phone_numbers`)
  await expect(editing.completeUpdate()).rejects.toThrow('Network')
  const made = store.all('PhoneNumber').find(({ attributes }) => attributes['number'] === '3125550199')
  if (made) store.change(made, { attributes: { number: '+1 (312) 555-0199' } })
  await editing.completeUpdate()
  expect((await setupPersonForEditing(ann)).phoneNumbers).toHaveLength(count + 1)
})

test('a service that sees to the former primary phone number by itself may refuse to be told', async () => {
  await signInForTests(service, ann)
  const editing = new ProfileEditing(await setupPersonForEditing(ann))
  const { phones } = editing
  const former = phones.items.find(({ attributes }) => attributes['primary'])
  const other = phones.items.find((item) => item !== former)
  phones.setNewPrimary(other?.id ?? '')
  phones.change(other?.id ?? '', { location: 'Work' })
  const path = `/people/v2/people/${ann}/phone_numbers/${former?.id}`
  service.control.disturb({ path, method: 'PATCH', status: 422 })
  await editing.completeUpdate()
  const stored = editing.saved.phoneNumbers?.find(({ id }) => id === other?.id)
  expect(stored?.attributes).toMatchObject({ location: 'Work', primary: true })
  expect(phones.isEdited).toBe(false)
})

test('no custom field gets its value twice', async () => {
  await signInForTests(service, ann)
  const editing = new ProfileEditing(await setupPersonForEditing(ann), 'custom_fields')
  const loaded = await fetchCustomFields(ann)
  const [hobbies, food] = [fieldNamed(loaded, 'Hobbies'), fieldNamed(loaded, 'Food allergies')]
  const { customFields } = editing
  customFields.take(loaded)
  customFields.valuesOf(hobbies).set({ value: 'Chess' })
  customFields.valuesOf(food).set({ value: 'Nuts' })
  loseAnswer(`${ann}/kirkway_custom_fields/${hobbies.id}/field_data`)
  await expect(editing.completeUpdate()).rejects.toThrow()

  customFields.take(await fetchCustomFields(ann))
  customFields.valuesOf(hobbies).set({ value: 'Go' })
  customFields.valuesOf(food).set({ value: '' })
  await editing.completeUpdate()
  const stored = (await fetchCustomFields(ann)).filter(({ id }) => [hobbies.id, food.id].includes(id))
  expect(stored.map(({ field_data }) => getValueText(field_data, 'text'))).toEqual(['Go', '—'])
})

test('what another phone has stored meanwhile is not taken for what was sent', async () => {
  await signInForTests(service, ann)
  const editing = new ProfileEditing(await setupPersonForEditing(cleo), 'custom_fields')
  const loaded = await fetchCustomFields(cleo)
  const permission = fieldNamed(loaded, 'Can drive the van')
  editing.customFields.take(loaded)
  editing.customFields.valuesOf(permission).set({ value: 'false' })
  const path = `/people/v2/people/${cleo}/kirkway_custom_fields/${permission.id}/field_data`
  service.control.disturb({ path, method: 'POST', cut: true })
  await expect(editing.completeUpdate()).rejects.toThrow()

  const { type, id } = permission
  const relationships = { field: { type, id }, person: { type: 'Person', id: cleo } }
  service.control.add({ type: 'FieldData', attributes: { value: 'true' }, relationships })
  await editing.completeUpdate()
  const stored = (await fetchCustomFields(cleo)).find((field) => field.id === id)
  expect(getValueText(stored?.field_data, 'boolean')).toBe('No')
})

test('what another phone has removed meanwhile keeps nobody from saving, and comes back only as typed here', async () => {
  await signInForTests(service, ann)
  const { store } = service.environments.development.world
  const owner = { type: 'Person', id: ann }
  const editing = new ProfileEditing(await setupPersonForEditing(ann), 'custom_fields')
  const { emails, phones, customFields } = editing
  const loaded = await fetchCustomFields(ann)
  customFields.take(loaded)
  const occupation = fieldNamed(loaded, 'Occupation')
  const [first, second] = emails.items
  const [phone] = phones.items
  for (const item of [...store.owned('Email', 'person', owner), ...store.owned('PhoneNumber', 'person', owner)]) {
    store.remove(item)
  }
  for (const { type, id } of occupation.field_data ?? []) store.remove({ type, id })

  emails.setNewPrimary(second?.id ?? '')
  emails.change(second?.id ?? '', { address: 'ann@new.example' })
  phones.remove(phone?.id ?? '')
  customFields.valuesOf(occupation).set({ value: 'Surgeon' })
  await editing.completeUpdate()

  const person = await setupPersonForEditing(ann)
  expect(person.emails?.map(({ attributes }) => attributes['address'])).toEqual(['ann@new.example'])
  expect(first?.attributes['primary']).toBe(true)
  expect(person.phoneNumbers).toEqual([])
  const field = (await fetchCustomFields(ann)).find(({ id }) => id === occupation.id)
  expect(getValueText(field?.field_data, 'text')).toBe('Surgeon')
  await removePersonFromHousehold(ann, '501', { type: 'HouseholdMember', id: 'gone', attributes: {} })
})

test('neither a household nor a member comes twice when its answer is lost', async () => {
  await signInForTests(service, nan)
  const owner = await setupPersonForEditing(nan)
  owner.attributes.last_name = null
  const addition = new MemberAddition({ attributes: { child: true } }, owner, undefined)
  addition.draft.onUpdateAttribute('first_name', 'Tim')
  addition.draft.onUpdateAttribute('last_name', 'Smith')
  loseAnswer(`${nan}/households`)
  loseAnswer(`${nan}/households/*`)
  await expect(addition.addPersonToHousehold()).rejects.toThrow()
  await expect(addition.addPersonToHousehold()).rejects.toThrow()
  addition.draft.onUpdateAttribute('first_name', 'Timothy')
  await addition.addPersonToHousehold()

  const { households, membersByHousehold } = await refreshHouseholdData(nan)
  expect(households.map(({ attributes }) => attributes.name)).toEqual(['Ann Household'])
  const names = Object.values(membersByHousehold).map((members) => members.map(({ attributes }) => attributes['name']))
  expect(names).toEqual([['Ann Smith', 'Timothy Smith']])
})

test('the allergies of a child whom the other parent has added meanwhile are not taken for stored', async () => {
  await signInForTests(service, ann)
  const { getAll } = Request
  jest.spyOn(Request, 'getAll').mockImplementation(async (...asked) => {
    const households = await getAll.apply(Request, asked)
    // Their answer needn't tell of them.
    for (const { attributes } of households.included ?? []) delete attributes['medical_notes']
    return households
  })
  const question = jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => buttons?.[0]?.onPress?.())
  const owner = await setupPersonForEditing(ann)
  const childWith = (attributes: object) => {
    const addition = new MemberAddition({ attributes: { child: true } }, owner, '501')
    for (const [name, value] of Object.entries({ first_name: 'Noa', last_name: 'Smith', ...attributes })) {
      addition.draft.onUpdateAttribute(name, value)
    }
    return addition
  }
  const noa = childWith({ medical_notes: 'Nuts' })
  service.control.disturb({ path: `/people/v2/people/${ann}/households/*`, method: 'POST', cut: true })
  await expect(noa.addPersonToHousehold()).rejects.toThrow()
  await childWith({}).addPersonToHousehold()
  await expect(noa.addPersonToHousehold()).rejects.toThrow()
  expect(question).toHaveBeenCalledTimes(1)
  jest.restoreAllMocks()
})

test('a change leaves alone what another phone has changed beside it; an address goes whole', async () => {
  await signInForTests(service, ann)
  const { store } = service.environments.development.world
  const meanwhile = (type: string, id: string, attributes: object) =>
    store.change({ type, id }, { attributes: { ...attributes } })
  const editing = new ProfileEditing(await setupPersonForEditing(ben))
  const phone = editing.phones.items[0]?.id ?? ''
  editing.phones.change(phone, { location: 'Work' })
  meanwhile('PhoneNumber', phone, { number: '555-7777' })
  await editing.completeUpdate()
  const { phoneNumbers } = await setupPersonForEditing(ben)
  expect(phoneNumbers?.[0]?.attributes).toMatchObject({ location: 'Work', number: '555-7777' })

  const moving = new ProfileEditing(await setupPersonForEditing(ann))
  const address = moving.addresses.items[0]?.id ?? ''
  moving.addresses.change(address, { street: '7 Elm St' })
  meanwhile('Address', address, { city: 'Berlin', location: 'Other' })
  await moving.completeUpdate()
  const { addresses } = await setupPersonForEditing(ann)
  expect(addresses?.[0]?.attributes).toMatchObject({ location: 'Other', street: '7 Elm St', city: 'Chicago' })
})

test('a text that another phone has written is shown before it is replaced', async () => {
  await signInForTests(service, ann)
  const { store } = service.environments.development.world
  const editing = new ProfileEditing(await setupPersonForEditing(ann), 'custom_fields')
  const loaded = await fetchCustomFields(ann)
  const field = fieldNamed(loaded, 'Occupation')
  const [value] = field.field_data ?? []
  const { customFields } = editing
  customFields.take(loaded)
  customFields.valuesOf(field).set({ value: 'Nurse, cook' })
  store.change({ type: 'FieldData', id: value?.id ?? '' }, { attributes: { value: 'Nurse, singer' } })
  expect(await editing.completeUpdate().catch(saveFailureMessage)).toContain('has changed “Occupation” meanwhile')
  expect(Object.values(customFields.textsOfOthers.shown)).toEqual(['Nurse, singer'])
  await editing.completeUpdate()
  const stored = (await fetchCustomFields(ann)).find(({ id }) => id === field.id)
  expect(getValueText(stored?.field_data, 'text')).toBe('Nurse, cook')
})
