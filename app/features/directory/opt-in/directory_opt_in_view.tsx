import { useState } from 'react'
import { FormStart } from '@/ui-foundation/modal/form_start'
import { OptInFrame } from './opt_in_frame'
import { OptInHousehold } from './opt_in_household'
import { OptInIndividual } from './opt_in_individual'
import { OptInMultipleHouseholds } from './opt_in_multiple_households'
import { loadOptInSource, type OptInSource } from './opt_in_people'

interface DirectoryOptInViewProps {
  /** Called once the service has accepted a save or a removal: the host closes the sheet. */
  refreshDirectoryHandler: () => void
}

/** The content of the sheet "My Directory Profile": who of one's households is listed, and with what. */
export function DirectoryOptInView(props: DirectoryOptInViewProps) {
  const [source, setSource] = useState<OptInSource>()
  if (!source) {
    return (
      <OptInFrame>
        <FormStart read={loadOptInSource} onRead={setSource} />
      </OptInFrame>
    )
  }
  const [household, ...more] = source.households
  if (!household) return <OptInIndividual {...props} source={source} />
  if (more.length === 0) return <OptInHousehold {...props} source={source} household={household} />
  return <OptInMultipleHouseholds {...props} source={source} />
}
