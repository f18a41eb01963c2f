import { Platform } from 'react-native'

export const fontFamily = Platform.OS === 'android' ? 'normal' : 'System'
