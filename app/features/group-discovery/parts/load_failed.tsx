import { RefreshPrompt } from '@/ui-foundation/errors/refresh_prompt'
import { Screen } from './screen'

export const LoadFailed = ({ onPress }: { onPress: () => unknown }) => (
  <Screen>
    <RefreshPrompt
      iconName="groups"
      message="There was a problem loading this group. Please refresh to try again."
      onRefresh={onPress}
    />
  </Screen>
)
