// What the app reads and writes for the person who is signed in.
import '../../localhost_names.ts'
import { ann } from '../../samples/sample_people.ts'
import { type StandIn, startStandIn } from '../../stand_in.ts'

let service: StandIn

beforeAll(async () => {
  // One service serves the whole file; starting it once is enough because the reset before each
  // test undoes what earlier tests changed.
  service = await startStandIn({ quiet: true })
})
beforeEach(() => service.control.reset())
afterAll(() => service.close())

/**
 * Signs in through the control, without codes, and returns a function bound to that token. Two of
 * them can be used side by side, as the test with the administrator does.
 */
function signedInAs(person: string) {
  const { access_token } = service.control.signIn({ person }).token
  return async (path: string, method = 'GET', attributes?: object) => {
    const answer = await fetch(`http://api.kirkway.localhost:${service.port}${path}`, {
      method,
      headers: { authorization: `Bearer ${access_token}` },
      ...(attributes && { body: JSON.stringify({ data: { attributes } }) }),
    })
    // Read as text first because a 204 has no body and parsing an empty text would throw. The
    // status and the fields of the body end up in one object.
    const text = await answer.text()
    return { status: answer.status, ...(text && JSON.parse(text)) }
  }
}

const bootIncludes =
  'draft_menu,draft_home_page,published_menu,published_home_page,published_theme_settings,current_organization'

test.each([
  [ann.atGrace, { dateFirst: false, hour12: true, timeZone: 'America/Chicago' }, true],
  [ann.atRiverside, { dateFirst: true, hour12: false, timeZone: 'Europe/London' }, false],
  [ann.atHarbor, undefined, false],
])('the app boot of person %s follows the church', async (person, formats, hasMenu) => {
  const boot = await signedInAs(person)(`/publishing/v2/app_boot?include=${bootIncludes}`)
  const [{ attributes, relationships }] = boot.data
  // Follows a relationship from the boot record to the included record with the same type and id.
  // An empty list gives no reference, nothing matches, and the result is undefined, which is how a
  // church without a menu shows.
  const related = (name: string) => {
    const [reference] = relationships[name].data
    return boot.included.find(
      ({ type, id }: { type: string; id: string }) => type === reference?.type && id === reference?.id,
    )
  }
  const { datetime_fmt_configuration } = related('current_organization').attributes
  if (formats) expect(datetime_fmt_configuration).toMatchObject(formats)
  else expect(datetime_fmt_configuration).toBeUndefined()
  // Where there is no published menu the optional chain gives undefined, so one expectation covers
  // both kinds of church.
  expect(related('published_menu')?.attributes.items.length).toBe(hasMenu ? 9 : undefined)
  expect(attributes.vexo_websocket_url).toBe(`ws://api.kirkway.localhost:${service.port}/vexo`)
})

test('a profile keeps one primary address, refuses rubbish and what is protected', async () => {
  const ask = signedInAs(ann.atGrace)
  const emails = `/people/v2/people/${ann.atGrace}/emails`
  // Added as primary while the profile may already have a primary address; the check below then
  // demands that the new one is the sole primary left.
  const added = await ask(emails, 'POST', { address: 'ann@work.example', primary: true })
  const profile = await ask(`/people/v2/people/${ann.atGrace}?include=emails,phone_numbers,gender,campus`)
  const primary = profile.included.filter(
    ({ type, attributes }: { type: string; attributes: { primary: boolean } }) =>
      type === 'Email' && attributes.primary,
  )
  expect(primary.map(({ id }: { id: string }) => id)).toEqual([added.data.id])
  expect(await ask(emails, 'POST', { address: 'rubbish' })).toMatchObject({
    status: 422,
    errors: [{ detail: 'is not a valid email address', source: { parameter: 'address' } }],
  })
  // Being primary does not protect an address from removal.
  expect((await ask(`${emails}/${added.data.id}`, 'DELETE')).status).toBe(204)

  const administrator = signedInAs('1006')
  // The id of an existing address is read first, so that the refusal below is about the protection
  // and not about an unknown record.
  const { included } = await administrator('/people/v2/people/1006?include=emails')
  const change = await administrator(`/people/v2/people/1006/emails/${included[0].id}`, 'PATCH', {
    address: 'a@b.example',
  })
  expect(change).toMatchObject({ status: 400, errors: [{ detail: 'Org Admin contact data is protected' }] })
})

// The status tells the cases apart: 403 for a person of the same church who may not be changed,
// 404 for what this person is not even to know of.
test.each([
  ['a profile of the household', '/people/v2/people/1002', 'PATCH', 200],
  ['a profile of somebody else', '/people/v2/people/1006', 'PATCH', 403],
  ['a profile of another church', `/people/v2/people/${ann.atRiverside}`, 'GET', 404],
  ['notifications of somebody else', '/notifications/v2/people/1002/notifications', 'GET', 404],
])('%s: %s %s answers %d', async (_, path, method, status) => {
  // A GET must go out without attributes, since fetch refuses a body on it.
  const attributes = method === 'PATCH' ? { nickname: 'Benny' } : undefined
  expect((await signedInAs(ann.atGrace)(path, method, attributes)).status).toBe(status)
})

test('the counts that headers show', async () => {
  const ask = signedInAs(ann.atGrace)
  // A page size of 0 asks for the count alone: no records come back, yet total_count still says 3.
  const unread = await ask(`/notifications/v2/people/${ann.atGrace}/notifications?where[read_at]=&per_page=0`)
  expect(unread).toMatchObject({ data: [], meta: { total_count: 3 } })
  service.control.change({ type: 'Person', id: ann.atGrace, attributes: { can_chat_pending_age_check: false } })
  const { data } = await ask('/chat/v2/me?fields[Person]=can_chat,can_chat_pending_age_check')
  expect(data).toMatchObject({ type: 'Person', attributes: { can_chat: true, can_chat_pending_age_check: false } })
  // Exactly two keys prove that the fields parameter also leaves things out, which toMatchObject
  // would not notice.
  expect(Object.keys(data.attributes)).toHaveLength(2)
})

test('an uploaded photo becomes the picture of the profile', async () => {
  // signedInAs talks JSON to the api host, so the upload to another host needs its own token and
  // request.
  const { access_token } = service.control.signIn({ person: ann.atGrace }).token
  const form = new FormData()
  form.append('image', new Blob(['picture'], { type: 'image/jpeg' }), '1.jpg')
  const host = `http://uploads.kirkway.localhost:${service.port}`
  // No content type is set here: fetch adds the multipart one itself, with the boundary that the
  // form needs.
  const headers = { authorization: `Bearer ${access_token}` }
  const { data } = await (await fetch(`${host}/v2/files`, { method: 'POST', headers, body: form })).json()
  // The upload alone changes no profile; its file id has to be written to the avatar of the
  // person.
  const person = await signedInAs(ann.atGrace)(`/people/v2/people/${ann.atGrace}`, 'PATCH', { avatar: data[0].id })
  // Fetched without a token and with an extra query, and the same bytes and type must still come
  // back.
  const picture = await fetch(`${person.data.attributes.avatar_url}?background_color=6c6c6c`)
  expect([picture.headers.get('content-type'), await picture.text()]).toEqual(['image/jpeg', 'picture'])
})
