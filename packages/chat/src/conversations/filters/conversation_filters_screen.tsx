import { phone } from 'brindo/host'
import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import FormSheet, { getFormSheetScreenOptions, useFullSheetHeight } from '../../display/form_sheet'
import type { FilterSheetRoutes } from '../../routes/chat_routes'
import { createStack } from '../../routes/create_stack'
import { ConversationFilters } from './conversation_filters'
import { FilterProvider, useFilterContext } from './filter_context'
import { GroupFilters, TeamFilters } from './full_lists'

const onIos = phone() === 'ios'

export const ConversationFiltersScreenOptions = getFormSheetScreenOptions({
  presentation: onIos ? 'formSheet' : 'modal',
  sheetAllowedDetents: onIos ? [0.75, 1] : [1],
  headerTitle: 'Filters',
})

/** On iOS the back button names the list. */
const fullListHeader = (name: string) => ({ title: onIos ? '' : name, headerBackTitle: name })

const FilterStack = createStack<keyof FilterSheetRoutes>({
  screens: {
    Filters: { screen: ConversationFilters, options: { headerShown: false } },
    GroupFilters: { screen: GroupFilters, options: fullListHeader('Groups') },
    TeamFilters: { screen: TeamFilters, options: fullListHeader('Teams') },
  },
})

export function ConversationFiltersScreen() {
  const sheetHeight = useFullSheetHeight()
  const { height } = useWindowDimensions()
  return (
    <FilterProvider>
      <FormSheet.Root showAndroidSheetGrabber={false} contentStyle={{ height: onIos ? sheetHeight : height }}>
        <FormSheetHeaderWithContext />
        <FilterStack />
      </FormSheet.Root>
    </FilterProvider>
  )
}

function FormSheetHeaderWithContext() {
  const { params, applyFilters, resetFilter, setFormSheetHeaderHeight } = useFilterContext()
  const { top } = useSafeAreaInsets()
  return (
    <FormSheet.Header
      style={{ paddingTop: onIos ? 20 : 20 + top }}
      onLayout={({ nativeEvent }) => setFormSheetHeaderHeight(nativeEvent.layout.height)}
    >
      <FormSheet.HeaderTitle>Filters</FormSheet.HeaderTitle>
      <FormSheet.HeaderActions>
        <FormSheet.HeaderTextButton onPress={resetFilter}>Reset</FormSheet.HeaderTextButton>
        <FormSheet.HeaderButton title="Apply" onPress={() => applyFilters(params)} />
      </FormSheet.HeaderActions>
    </FormSheet.Header>
  )
}
