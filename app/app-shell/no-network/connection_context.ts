import { createContext } from 'react'

/** Whether the service can be reached. */
export const ConnectionContext = createContext(true)
