import { TouchableOpacity, type TouchableOpacityProps } from 'react-native'

/** Browsers know no role for a key. */
export const Key = (props: TouchableOpacityProps) => <TouchableOpacity accessibilityRole="button" {...props} />
