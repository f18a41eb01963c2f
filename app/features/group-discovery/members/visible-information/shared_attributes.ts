/** Something about the person, and whether the other members see it. */
export interface Shared {
  shared: boolean
  value?: string | null | undefined
  must_share_reason?: string | null | undefined
}

interface SharedAttributes {
  name?: Shared
  avatar?: Shared
  email_addresses?: Shared[]
  phone_numbers?: Shared[]
}

export const initialState = {
  loaded: false,
  name: { shared: false } as Shared,
  avatar: { shared: false } as Shared,
  emailAddresses: [] as Shared[],
  phoneNumbers: [] as Shared[],
  applyToCurrentGroups: false,
}

export type FormState = typeof initialState

export type FormAction =
  | { type: 'SET_FORM_VALUES'; attributes: SharedAttributes }
  | {
      type: 'TOGGLE_NAME' | 'TOGGLE_AVATAR' | 'TOGGLE_EMAIL' | 'TOGGLE_PHONE' | 'TOGGLE_APPLY_TO_CURRENT_GROUPS'
    }

const flipped = (entry: Shared): Shared => ({ ...entry, shared: !entry.shared })
const hidden = (entry: Shared): Shared => ({ ...entry, shared: false })

/** Holds the choices only. All entries of a kind stand for the person's primary one, and so change together. */
export function reducer(state: FormState, action: FormAction): FormState {
  const { name, avatar, emailAddresses, phoneNumbers } = state
  switch (action.type) {
    case 'SET_FORM_VALUES': {
      const { attributes } = action
      return {
        ...state,
        loaded: true,
        name: attributes.name ?? name,
        avatar: attributes.avatar ?? avatar,
        emailAddresses: attributes.email_addresses ?? [],
        phoneNumbers: attributes.phone_numbers ?? [],
      }
    }
    case 'TOGGLE_NAME':
      return {
        ...state,
        name: flipped(name),
        avatar: hidden(avatar),
        emailAddresses: emailAddresses.map(hidden),
        phoneNumbers: phoneNumbers.map(hidden),
      }
    case 'TOGGLE_AVATAR':
      return { ...state, avatar: flipped(avatar) }
    case 'TOGGLE_EMAIL':
      return { ...state, emailAddresses: emailAddresses.map(flipped) }
    case 'TOGGLE_PHONE':
      return { ...state, phoneNumbers: phoneNumbers.map(flipped) }
    case 'TOGGLE_APPLY_TO_CURRENT_GROUPS':
      return { ...state, applyToCurrentGroups: !state.applyToCurrentGroups }
  }
}

export const savedAttributes = ({
  name,
  avatar,
  emailAddresses: [email],
  phoneNumbers: [phone],
  applyToCurrentGroups,
}: FormState) => ({
  name_visible: name.shared,
  avatar_visible: avatar.shared,
  ...(email && { email_visible: email.shared }),
  phone_visible: phone?.shared ?? false,
  apply_to_current_groups: applyToCurrentGroups,
})
