import { Platform } from 'react-native'

/** The `accessibilityRole` of what holds tabs. VoiceOver calls its buttons tabs only inside of a "tabbar". */
export const tabListRole = Platform.OS === 'ios' ? 'tabbar' : 'tablist'
