import { type FormAction, initialState, reducer, savedAttributes } from './shared_attributes'

const shared = { shared: true }
const saved = (...actions: FormAction[]) => savedAttributes(actions.reduce(reducer, initialState))

test('sharing the name again shares nothing else', () => {
  const attributes = { name: shared, avatar: shared, email_addresses: [shared], phone_numbers: [shared] }
  expect(
    saved(
      { type: 'SET_FORM_VALUES', attributes },
      { type: 'TOGGLE_APPLY_TO_CURRENT_GROUPS' },
      { type: 'TOGGLE_NAME' },
      { type: 'TOGGLE_NAME' },
    ),
  ).toEqual({
    name_visible: true,
    avatar_visible: false,
    email_visible: false,
    phone_visible: false,
    apply_to_current_groups: true,
  })
})

test('without an e-mail address nothing is said of it', () => {
  expect(saved({ type: 'SET_FORM_VALUES', attributes: { name: shared } })).not.toHaveProperty('email_visible')
})
