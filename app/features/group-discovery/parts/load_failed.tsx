import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { Screen } from './screen'

export const LoadFailed = ({ onPress }: { onPress: () => unknown }) => (
  <Screen>
    <BlankState iconName="groups" message="There was a problem loading this group. Please refresh to try again.">
      <BlankStateButton text="Refresh" onPress={onPress} />
    </BlankState>
  </Screen>
)
