import type { PressableProps } from 'react-native'

/** Phones offer by `accessibilityActions` what else can be done. */
export const useMenuKey = (_onLongPress: PressableProps['onLongPress']): object => ({})
