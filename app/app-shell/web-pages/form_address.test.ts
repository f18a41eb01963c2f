import { formPageFor } from './form_address'

const form = 'http://grace.kirkway.localhost/people/forms/987'

test.each([
  [{ form_id: '987' }, 'grace', false, { path: '/people/forms/987', sign: true, formAddress: form }],
  [{ form_id: '987' }, 'grace', true, { path: `${form}?source=kwa`, sign: false, formAddress: form }],
  [
    { form_id: '987', self_url: 'kirkway://people/forms/987?x=1&y=a%20b', y: 'a b' },
    'grace',
    false,
    { path: `${form}?source=kwa&&x=1&y=a%20b`, sign: false, formAddress: form },
  ],
  [
    { form_id: '987', x: '1&2' },
    'grace',
    false,
    { path: `${form}?source=kwa&&x=1%262`, sign: false, formAddress: form },
  ],
  [{ form_id: '987' }, undefined, false, { path: 'http://kirkway.localhost/install', sign: true }],
  [{ registration_url: 'https://example.com/form' }, 'grace', false, { path: 'https://example.com/form', sign: false }],
])('%j of the church %s, guest: %s', (parameters, subdomain, isGuest, page) => {
  expect(formPageFor(parameters, subdomain, isGuest)).toEqual(page)
})
