import { Suspense, useState } from 'react'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import type { AppRoutes, ScreenProps } from '@/core-services/app-state/routes'
import { PublishingStore, usePublishingStore } from '@/core-services/publishing/publishing_store'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { useDefaultCampus } from '../default_campus'
import { FilteredList } from '../lists/filtered_list'
import type { Filters } from '../lists/filters'
import { RegistrationsIndexSkeleton } from '../lists/skeletons'
import { useIndexHeader } from '../lists/use_index_header'
import { FilterPickerBar } from './filter_picker_bar'
import { NoEventsFound } from './no_events_found'
import { useRegistrationsCampuses, useRegistrationsCategories, useRegistrationsZone } from './registrations_api'
import { SignupList } from './signup_list'

const placeholder = <RegistrationsIndexSkeleton />

/** The events that people can sign up for. */
export function RegistrationsIndex({ route: { params = {} } }: ScreenProps<'Registrations'>) {
  usePublishingStore('builtInPages')
  useIndexHeader(PublishingStore.labelForURI('/registrations', 'Signups'))
  if (!builtInPageIsPublished(BUILT_IN_PAGES.registrations)) return <NotFound type="page" />
  return (
    <>
      <ReadAhead hooks={[useRegistrationsCategories, useRegistrationsZone]} />
      <Suspense fallback={placeholder}>
        <Signups {...params} />
      </Suspense>
    </>
  )
}

function Signups({ campus_id, category_id }: NonNullable<AppRoutes['Registrations']>) {
  const campuses = useRegistrationsCampuses()
  const categories = useRegistrationsCategories()
  const timeZone = useRegistrationsZone()
  const multiCampus = Boolean(useCurrentOrganization().attributes?.['multi_campus'])
  const defaultCampus = useDefaultCampus(campuses)
  const [filters, setFilters] = useState<Filters>({
    selectedCampusId: campus_id || defaultCampus?.id || null,
    selectedCategoryId: category_id || null,
  })

  const choices = { categories, multiCampus, filters }
  return (
    <FilteredList
      bar={<FilterPickerBar {...choices} campuses={campuses} onChange={setFilters} />}
      choice={Object.values(filters)}
      placeholder={placeholder}
    >
      <SignupList filters={filters} timeZone={timeZone} whenEmpty={<NoEventsFound {...choices} />} />
    </FilteredList>
  )
}
