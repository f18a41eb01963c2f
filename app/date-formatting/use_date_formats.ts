import { useContext } from 'react'
import { SessionContext } from '@/core-services/session/session_context'

/** For what tells dates or times without being drawn along with its parent: draws it again when their format changes. */
export const useDateFormats = (): void => void useContext(SessionContext)
