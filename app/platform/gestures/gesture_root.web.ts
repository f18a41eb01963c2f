import type { GestureHandlerRootView } from 'react-native-gesture-handler'
// An inner file, since the library's index would bring a megabyte into the first load. Look at it after an update.
// @ts-expect-error The library describes no types of its inner files.
import InnerRoot from 'react-native-gesture-handler/lib/module/components/GestureHandlerRootView'

export const GestureRoot: typeof GestureHandlerRootView = InnerRoot
