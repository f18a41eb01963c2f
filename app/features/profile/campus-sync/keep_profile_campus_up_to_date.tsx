import { FeatureEnabled } from '@/app-shell/feature_flags'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { lazyView } from '@/ui-foundation/lazy_view'

const AutomatedCampusUpdater = lazyView<object>(
  async () => (await import('./automated_campus_updater')).AutomatedCampusUpdater,
)

/** Brings the profile's campus in line with the one that the person has signed in with. It waits for the settings. */
export function KeepProfileCampusUpToDate() {
  const { id } = useCurrentPerson()
  if (!id) return null
  return (
    <FeatureEnabled name="ROLLOUT_automated_campus_updates">
      <AutomatedCampusUpdater key={id} />
    </FeatureEnabled>
  )
}
