import { HeaderBackButton } from '@react-navigation/elements'

/** The arrow alone. */
export const MinimalBackButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderBackButton displayMode="minimal" tintColor="white" onPress={onPress} />
)
