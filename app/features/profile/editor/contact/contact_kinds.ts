import type { AnyAttributes } from '@/core-services/requests/json_api'
import type { ContactKind } from '../../data/person_requests'

interface KindOfContact {
  itemName: string
  /** Where a person's record holds them. */
  personKey: 'phoneNumbers' | 'emails' | 'addresses'
  /** The attribute that names an item. */
  displayField: string
  locations: string[]
  /** Those of a new item, and all that can be edited. */
  itemDefaults: AnyAttributes
}

const places = ['Home', 'Work', 'Other']

export const contactKinds: Record<ContactKind, KindOfContact> = {
  PhoneNumber: {
    itemName: 'Phone',
    personKey: 'phoneNumbers',
    displayField: 'number',
    locations: ['Mobile', ...places],
    itemDefaults: { location: 'Mobile', number: '', primary: false },
  },
  Email: {
    itemName: 'Email',
    personKey: 'emails',
    displayField: 'address',
    locations: places,
    itemDefaults: { location: 'Home', address: '', primary: false },
  },
  Address: {
    itemName: 'Address',
    personKey: 'addresses',
    displayField: 'street',
    locations: places,
    itemDefaults: { location: 'Home', street: '', city: '', state: '', zip: '', country_code: '', primary: false },
  },
}
