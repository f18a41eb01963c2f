import { reaction } from 'mobx'
import { useCallback, useSyncExternalStore } from 'react'
import { PersonStore } from './person_store'

type PersonStoreFields = typeof PersonStore

/** A field of the store. The component is drawn again whenever it changes. */
export function usePersonStore<Field extends keyof PersonStoreFields>(field: Field): PersonStoreFields[Field] {
  const subscribe = useCallback((onChange: () => void) => reaction(() => PersonStore[field], onChange), [field])
  return useSyncExternalStore(subscribe, () => PersonStore[field])
}

export const useLoggedIn = () => ({ loggedIn: usePersonStore('isLoggedIn') })

/** The church at the time of the call: the component isn't drawn again when it changes. */
export const usePersonStoreOrganization = () => PersonStore.organization
