import { createContext } from 'react'

type CardVariant = 'card' | 'card-top' | 'card-middle' | 'card-bottom'
/** The four card variants are a whole card, or a piece of one that several segments make up. */
export type ListVariant = 'default' | 'no-surface' | CardVariant

export const ListContext = createContext<{ variant: ListVariant }>({ variant: 'default' })
