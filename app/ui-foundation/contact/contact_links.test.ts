import { placePhoneCall, sendEmail, sendTextMessage } from './contact_links'

const opened = () => globalThis.kirkwayTest?.openedLinks ?? []

test.each([
  [() => placePhoneCall('+1 (555) 010 22'), 'tel:+1%20(555)%20010%2022'],
  [() => sendTextMessage('555 010'), 'sms:555%20010'],
  [() => sendEmail('ann@grace.example'), 'mailto:ann@grace.example'],
  [
    () => sendEmail('ann@grace.example', undefined, { subject: 'Event not found', body: 'This event: 42' }),
    'mailto:ann@grace.example?subject=Event%20not%20found&body=This%20event:%2042',
  ],
  [
    () => sendEmail('ann@grace.example', undefined, { subject: 'x&bcc=a@b.example#?' }),
    'mailto:ann@grace.example?subject=x%26bcc%3Da%40b.example%23%3F',
  ],
  [() => sendEmail(''), undefined],
])('%s', async (act, link) => {
  opened().length = 0
  act()
  await new Promise(setImmediate)
  expect(opened()).toEqual(link ? [link] : [])
})

test('a mail that can not be opened is told to the caller', async () => {
  const error = await new Promise((tell) => sendEmail('half a character: \ud800', tell))
  expect(error).toBeInstanceOf(URIError)
})
