import { TryAgain } from '@/ui-foundation/errors/try_again'

/** Fills a screen, or a part of one, that an outage leaves without its records. */
export const LoadFailed = ({ what = 'this group', onPress }: { what?: string; onPress: () => unknown }) => (
  <TryAgain what={what} icon="groups" onRetry={onPress} />
)
