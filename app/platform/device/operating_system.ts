import { Platform } from 'react-native'

export type OperatingSystem = 'ios' | 'android'

export const operatingSystem: OperatingSystem = Platform.OS === 'android' ? 'android' : 'ios'
