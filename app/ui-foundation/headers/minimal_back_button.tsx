import { HeaderBackButton } from '@/platform/navigation/header_parts'

/** The arrow alone. */
export const MinimalBackButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderBackButton displayMode="minimal" tintColor="white" onPress={onPress} />
)
