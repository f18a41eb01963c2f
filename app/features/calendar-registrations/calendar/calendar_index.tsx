import { Suspense, useCallback, useState } from 'react'
import type { AppRoutes, ScreenProps } from '@/core-services/app-state/routes'
import { useNavigation } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useDefaultCampus } from '../default_campus'
import { FilteredList } from '../lists/filtered_list'
import { type Filters, noFilters } from '../lists/filters'
import { CalendarEventsSkeleton, RegistrationsIndexSkeleton } from '../lists/skeletons'
import { useIndexHeader } from '../lists/use_index_header'
import { useSoftArrival } from '../use_soft_arrival'
import { useCalendarCampuses, useCalendarCategories, useCalendarZone } from './calendar_api'
import { CalendarFilterBar } from './calendar_filter_bar'
import { findFilter } from './calendar_records'
import { GalleryView } from './gallery_view'
import { ListView } from './list_view'
import { useViewPreferences, type ViewPreferences } from './use_view_preferences'

type Wishes = NonNullable<AppRoutes['Calendar']>

const views = {
  list: { Events: ListView, placeholder: <CalendarEventsSkeleton /> },
  gallery: { Events: GalleryView, placeholder: <RegistrationsIndexSkeleton /> },
}

/** What is on at the church. */
export function CalendarIndex({ route: { params = {} } }: ScreenProps<'Calendar'>) {
  useIndexHeader(params.title || PublishingStore.labelForURI('/calendar', 'Calendar'))
  return (
    <>
      <SetSystemBarsStyles scenario="light" />
      <ReadAhead hooks={[useCalendarZone, useCalendarCampuses, useCalendarCategories]} />
      <Suspense fallback={<OverlayView isVisible />}>
        <ChosenView wishes={params} />
      </Suspense>
    </>
  )
}

function ChosenView({ wishes }: { wishes: Wishes }) {
  const preferences = useViewPreferences(wishes.view)
  return (
    <Suspense fallback={views[preferences.view].placeholder}>
      <FilteredCalendar wishes={wishes} preferences={preferences} />
    </Suspense>
  )
}

function FilteredCalendar({ wishes, preferences }: { wishes: Wishes; preferences: ViewPreferences }) {
  const navigation = useNavigation()
  const timezone = useCalendarZone()
  const campuses = useCalendarCampuses()
  const categories = useCalendarCategories()
  const defaultCampus = useDefaultCampus(campuses)
  const [filters, setFilters] = useState<Filters>(() => ({
    selectedCampusId: (findFilter(wishes.campus, campuses) ?? defaultCampus)?.id ?? null,
    selectedCategoryId: findFilter(wishes.category, categories)?.id ?? null,
  }))
  const showMonth = useCallback((title: string | undefined) => title && navigation.setOptions({ title }), [navigation])
  useSoftArrival()

  const { Events, placeholder } = views[preferences.view]
  const bar = (
    <CalendarFilterBar
      campuses={campuses}
      categories={categories}
      filters={filters}
      onChange={setFilters}
      preferences={preferences}
    />
  )
  return (
    <FilteredList bar={bar} choice={[preferences.view, ...Object.values(filters)]} placeholder={placeholder}>
      <Events {...filters} timezone={timezone} onClearFilters={() => setFilters(noFilters)} onMonth={showMonth} />
    </FilteredList>
  )
}
