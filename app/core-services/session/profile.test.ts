import { ann } from 'stand-in/src/samples/sample_people.ts'
import { Alert } from '@/platform/windows/alert'
import { UnreadableAnswerError } from '../requests/read_answer'
import { statusOf } from '../requests/request_errors'
import { serviceForTests } from '../testing/service_for_tests'
import { LoginManager } from './login_manager'
import { PersonStore } from './person_store'

const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const me = `/people/v2/people/${ann.atGrace}`
const service = serviceForTests()

beforeAll(async () => {
  const [session] = service.control.sessions()
  const { token: key, organization: org, person, campus } = session as NonNullable<typeof session>
  await LoginManager.setSession({ key, org, person, campus } as never)
})

const firstEmail = () => PersonStore.person?.emails?.[0]?.id ?? ''

test('an address that the service refuses reaches the editor; a protected one is explained', async () => {
  const refused = PersonStore.updateItem(ann.atGrace, 'Email', firstEmail(), { address: 'no address' })
  await expect(refused).rejects.toMatchObject({ status: 422 })
  expect(alerts).not.toHaveBeenCalled()

  service.control.disturb({ path: `${me}/emails/*`, status: 400 })
  expect(await PersonStore.updateItem(ann.atGrace, 'Email', firstEmail(), { address: 'a@b.example' })).toBeUndefined()
  expect(alerts).toHaveBeenCalledWith('Update error', 'Org Admin contact data is protected', [{ text: 'OK' }])
})

test('a page that a hotel answers with is no saved profile', async () => {
  service.control.disturb({ path: me, method: 'PATCH', body: '<html>Welcome to our network</html>' })
  const change = PersonStore.updatePersonProfile(ann.atGrace, { attributes: { nickname: 'Annie' } })
  await expect(change).rejects.toThrow(UnreadableAnswerError)
})

test('an address typed during the sign-in is added once the person is known, the last one only', async () => {
  const emails = () => PersonStore.person?.emails?.map(({ attributes }) => attributes['address'])
  const former = emails() ?? []
  for (const address of ['typo@example.com', 'new@example.com']) {
    PersonStore.addAfterLoginTask({ type: 'addEmail', attributes: { location: 'Home', address, primary: true } })
  }
  PersonStore.executeAfterLoginTasks()
  while (emails()?.length === former.length) await new Promise((resolve) => setTimeout(resolve, 5))
  expect(emails()).toEqual([...former, 'new@example.com'])
  expect(PersonStore.primaryEmail).toBe('new@example.com')
  expect(PersonStore.afterLoginTasks).toEqual([])
})

test('an address typed during the sign-in outlives a bad network, and is added once', async () => {
  const address = 'foyer@example.com'
  const isAdded = () => PersonStore.person?.emails?.filter(({ attributes }) => attributes['address'] === address).length
  const settled = () => new Promise((resolve) => setTimeout(resolve, 300))
  PersonStore.addAfterLoginTask({ type: 'addEmail', attributes: { location: 'Home', address } })
  service.control.disturb({ path: '/people/*', cut: true, times: 20 })
  PersonStore.executeAfterLoginTasks()
  const isTried = () => service.control.requests({ path: `${me}/emails`, method: 'POST' }).some(({ status }) => !status)
  while (!isTried()) await settled()
  service.control.settle()
  service.control.disturb({ path: `${me}/emails`, method: 'POST', afterWork: true, cut: true })
  PersonStore.executeAfterLoginTasks()
  while (!isAdded()) await settled()
  expect(isAdded()).toBe(1)
  expect(PersonStore.afterLoginTasks).toEqual([])
})

test('a profile that is changed twice is shown as it is, though the first answer comes last', async () => {
  const saveNickname = (nickname: string) => PersonStore.updatePersonProfile(ann.atGrace, { attributes: { nickname } })
  await saveNickname('Anie')
  service.control.disturb({ path: me, method: 'GET', afterWork: true, delay: 500 })
  const late = PersonStore.updateCurrentPersonsProfile()
  await new Promise((resolve) => setTimeout(resolve, 100))
  await saveNickname('Annie')
  await PersonStore.updateCurrentPersonsProfile()
  await late
  expect(PersonStore.person?.attributes['nickname']).toBe('Annie')
})

test('a photo is sent as a form; a refusal names its status', async () => {
  const photo = 'data:image/jpeg;base64,/9j/4AAQ'
  const { data } = await (await PersonStore.uploadProfilePhoto(photo)).json()
  expect(data[0]).toMatchObject({ id: expect.any(String), attributes: { content_type: 'image/jpeg', size: 6 } })
  await PersonStore.updatePersonProfile(ann.atGrace, { attributes: { avatar: data[0].id } })

  service.control.disturb({ path: '/v2/files', status: 413 })
  const error = await PersonStore.uploadProfilePhoto(photo).catch((failure) => failure)
  expect([error.message, statusOf(error)]).toEqual(['Photo upload invalid HTTP response 413', 413])
})

test('an answer without the person is no person', async () => {
  service.control.disturb({ path: me, method: 'GET', body: { data: null } })
  await expect(PersonStore.fetchPerson(ann.atGrace)).rejects.toThrow(UnreadableAnswerError)
})

test('an erased profile keeps the first name and a letter of the last', async () => {
  await PersonStore.deleteUserData()
  const person = await PersonStore.fetchPerson(ann.atGrace)
  expect(person.attributes).toMatchObject({ first_name: 'Ann', last_name: 'S', birthdate: null })
  expect([person.emails, person.phoneNumbers, person.addresses, person.maritalStatus]).toEqual([[], [], [], undefined])
})

test('the church decides whether the app may be used at a campus', async () => {
  expect(await PersonStore.isValidCampus()).toBe(true)
  service.control.change({ type: 'Campus', id: '421', attributes: { kirkway_app_enabled: false } })
  expect(await PersonStore.isValidCampus()).toBe(false)
})
