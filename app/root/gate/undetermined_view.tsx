import { View } from 'react-native'

export const UNDETERMINED_VIEW = <View style={{ flex: 1 }} />
