import type { ComponentProps } from 'react'
import { ScrollView as SystemScrollView } from 'react-native'

/**
 * While somebody writes, the system's own takes the first tap to close the keyboard, also from a "Send" in a sheet that
 * its page has opened.
 */
export const ScrollView = (props: ComponentProps<typeof SystemScrollView>) => (
  <SystemScrollView keyboardShouldPersistTaps="handled" {...props} />
)
