import { TryAgain } from '@/ui-foundation/errors/try_again'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { useFreshRead } from '../use_fresh_read'
import { OptInFrame } from './opt_in_frame'
import { OptInHousehold } from './opt_in_household'
import { OptInIndividual } from './opt_in_individual'
import { OptInMultipleHouseholds } from './opt_in_multiple_households'
import { loadOptInSource } from './opt_in_people'

interface DirectoryOptInViewProps {
  /** Called once the service has accepted a save or a removal: the host closes the sheet. */
  refreshDirectoryHandler: () => void
}

/** The content of the sheet "My Directory Profile": who of one's households is listed, and with what. */
export function DirectoryOptInView(props: DirectoryOptInViewProps) {
  const { data: source, failure, retry } = useFreshRead(loadOptInSource)
  if (!source) {
    return <OptInFrame>{failure ? <TryAgain onRetry={retry} /> : <OverlayView isVisible />}</OptInFrame>
  }
  const [household, ...more] = source.households
  if (!household) return <OptInIndividual {...props} source={source} />
  if (more.length === 0) return <OptInHousehold {...props} source={source} household={household} />
  return <OptInMultipleHouseholds {...props} source={source} />
}
