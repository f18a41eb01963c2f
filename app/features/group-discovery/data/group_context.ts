import { createContext } from 'react'
import type { Resource } from '@/core-services/requests/json_api'
import type { Group } from './records'

interface GroupContextValue {
  /** Missing outside a `GroupContextProvider`. */
  group: Group | undefined
  included: Resource[]
  /** Forgets the group: the screens wait for it again. */
  clear: () => Promise<void>
  /** Reads it again behind what is shown. */
  refetch: () => void
}

export const GroupContext = createContext<GroupContextValue>({
  group: undefined,
  included: [],
  clear: async () => {},
  refetch: () => {},
})
