import { HeaderBackButton } from '@/platform/navigation/header_parts'

export const MinimalBackButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderBackButton displayMode="minimal" tintColor="white" onPress={onPress} />
)
