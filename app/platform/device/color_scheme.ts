// Whether the phone is set to light or dark.
import { useColorScheme as useSystemScheme } from 'react-native'

export const useColorScheme = (): 'light' | 'dark' => (useSystemScheme() === 'dark' ? 'dark' : 'light')
