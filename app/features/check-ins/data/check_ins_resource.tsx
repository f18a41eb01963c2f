import { createContext, type ReactNode, useContext } from 'react'
import { usePages } from '@/core-services/query-cache/reads'
import { CHECK_INS_ROOT } from './check_ins_path'

/** On a slow network a list would be outdated, and read again, before the rest of its row has come. */
const FRESH_TIME = 10_000

const useFetchCheckInsResource = <Item,>(subPath: string) =>
  usePages<Item>(CHECK_INS_ROOT + subPath, { staleTime: FRESH_TIME })

const resource = { useFetchCheckInsResource }

const CheckInsResourceContext = createContext<typeof resource | undefined>(undefined)

/** Lets a screen read paged lists of check-ins. */
export const CheckInsResourceProvider = ({ children }: { children: ReactNode }) => (
  <CheckInsResourceContext value={resource}>{children}</CheckInsResourceContext>
)

export function useCheckInsResource() {
  const value = useContext(CheckInsResourceContext)
  if (!value) throw new Error('useCheckInsResource needs a CheckInsResourceProvider above it')
  return value
}
