import { RefreshPrompt } from '@/ui-foundation/errors/refresh_prompt'

/** Fills a screen, or a part of one, that an outage leaves without its records. */
export const LoadFailed = ({ what = 'this group', onPress }: { what?: string; onPress: () => unknown }) => (
  <RefreshPrompt
    iconName="groups"
    message={`There was a problem loading ${what}. Please refresh to try again.`}
    onRefresh={onPress}
  />
)
