import { phone } from 'brindo/host'
import { createContext, type ReactNode, useContext, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useChatNavigation, useChatRoute } from '../../routes/chat_routes'
import type { ConversationFilter } from '../../service/conversations/conversation_requests'
import { noFilter } from './filter_rules'

interface FilterContextValue {
  /** What is chosen so far. The list gets it only by `applyFilters`. */
  params: ConversationFilter
  platformListPaddingBottom: number
  setFormSheetHeaderHeight: (height: number) => void
  setGroupFilter: (filter: Pick<ConversationFilter, 'chat_group_graph_id'>) => void
  setAppFilter: (filter: Pick<ConversationFilter, 'group_source_app_name'>) => void
  applyFilters: (filter: ConversationFilter) => void
  resetFilter: () => void
}

const nothing = () => {}

export const FilterContext = createContext<FilterContextValue>({
  params: noFilter,
  platformListPaddingBottom: 64,
  setFormSheetHeaderHeight: nothing,
  setGroupFilter: nothing,
  setAppFilter: nothing,
  applyFilters: nothing,
  resetFilter: nothing,
})

export const useFilterContext = () => useContext(FilterContext)

/** Keeps the choice in the parameters of the sheet's own route, for the screens inside the sheet. */
export function FilterProvider({ children }: { children: ReactNode }) {
  const navigation = useChatNavigation<'ConversationFilters'>()
  const { params = noFilter } = useChatRoute<'ConversationFilters'>()
  const [headerHeight, setFormSheetHeaderHeight] = useState(56)
  const choose = (filter: ConversationFilter) => navigation.setParams({ ...noFilter, ...filter })
  const applyFilters = (filter: ConversationFilter) => navigation.popTo('Conversations', filter)
  const value = {
    params,
    platformListPaddingBottom: useSafeAreaInsets().bottom + (phone() === 'ios' ? headerHeight : 12),
    setFormSheetHeaderHeight,
    setGroupFilter: choose,
    setAppFilter: choose,
    applyFilters,
    resetFilter: () => applyFilters(noFilter),
  }
  return <FilterContext value={value}>{children}</FilterContext>
}
