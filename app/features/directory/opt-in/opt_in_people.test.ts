import type { OptInPersonData } from '../opt_in_records'
import { withChanges } from './opt_in_people'

const phone = (itemId: string, value: boolean) =>
  ({ fieldType: 'phone_number', displayableType: 'PhoneNumber', itemId, textMessage: itemId, value }) as const

const ben = (changes: Partial<OptInPersonData> = {}): OptInPersonData => ({
  personId: '2',
  includePerson: true,
  avatarUrl: null,
  name: 'Ben',
  initials: 'B',
  child: false,
  birthday: null,
  anniversary: null,
  status: 'active',
  hasEmailAddress: true,
  directory_privacy_mode_enabled: false,
  directory_private_contact_mode: 'disabled',
  firstName: 'Ben',
  items: [phone('1', true), phone('2', false)],
  ...changes,
})

test.each([
  ['untouched', {}, { includePerson: false }, { includePerson: false }],
  ['ticked in part', { items: [phone('1', true), phone('2', true)] }, { items: [] }, { items: [] }],
  [
    'ticked in part',
    { items: [phone('1', true), phone('2', true)] },
    { items: [phone('2', false), phone('3', false), phone('1', false)] },
    { items: [phone('2', true), phone('3', false), phone('1', false)] },
  ],
  [
    'hidden',
    { directory_privacy_mode_enabled: true },
    { directory_private_contact_mode: 'enabled' },
    { directory_privacy_mode_enabled: true, directory_private_contact_mode: 'enabled' },
  ],
] as [string, Partial<OptInPersonData>, Partial<OptInPersonData>, Partial<OptInPersonData>][])(
  'somebody who was %s here keeps what another phone has changed',
  (_case, edited, now, sent) => expect(withChanges(ben(now), ben(), ben(edited))).toEqual(ben(sent)),
)
