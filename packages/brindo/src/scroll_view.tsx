import type { ComponentProps } from 'react'
import { ScrollView as SystemScrollView } from 'react-native'

/**
 * While somebody writes, the system's own takes the first tap to close the keyboard, also from a "Send" in a sheet that
 * its page has opened. A tap on an iPhone's clock leads back to the top only where a single view wants it: a row that
 * slides aside never does.
 */
export const ScrollView = (props: ComponentProps<typeof SystemScrollView>) => (
  <SystemScrollView keyboardShouldPersistTaps="handled" scrollsToTop={!props.horizontal} {...props} />
)
