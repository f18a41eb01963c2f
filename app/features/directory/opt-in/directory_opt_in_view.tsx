import { Suspense } from 'react'
import { ofType } from '@/core-services/requests/json_api'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { useForgetMyHouseholdsOnLeaving, useMyHouseholds } from '../directory_queries'
import type { Person } from '../directory_records'
import { OptInFrame } from './opt_in_frame'
import { OptInHousehold } from './opt_in_household'
import { OptInIndividual } from './opt_in_individual'
import { OptInMultipleHouseholds } from './opt_in_multiple_households'
import type { OptInProps } from './opt_in_props'

/** The content of the sheet "My Directory Profile": who of one's households is listed, and with what. */
export function DirectoryOptInView(props: OptInProps) {
  useForgetMyHouseholdsOnLeaving(props.person.id)
  const loader = (
    <OptInFrame onClose={props.closeModalHandler}>
      <OverlayView isVisible />
    </OptInFrame>
  )
  return (
    <Suspense fallback={loader}>
      <OptInFlow {...props} />
    </Suspense>
  )
}

function OptInFlow(props: OptInProps) {
  const { households, included } = useMyHouseholds(props.person.id)
  const [household] = households
  if (!household) return <OptInIndividual {...props} />

  // The host's record may be older than these: what it names would not be found, and a save would remove it.
  const person = ofType<Person>(included, 'Person').find(({ id }) => id === props.person.id) ?? props.person
  return households.length === 1 ? (
    <OptInHousehold {...props} person={person} included={included} household={household} />
  ) : (
    <OptInMultipleHouseholds {...props} person={person} included={included} households={households} />
  )
}
