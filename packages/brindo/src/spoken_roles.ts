// Roles that the screen readers of phones and browsers take differently.
import { Platform, type ViewProps } from 'react-native'

/** Phones leave out a view that only places others, and with it whatever it says. */
const isKept = { collapsable: false }

/** For what holds tabs. VoiceOver calls its buttons tabs only inside of a "tabbar". */
export const spokenTabs: ViewProps = { ...isKept, accessibilityRole: Platform.OS === 'ios' ? 'tabbar' : 'tablist' }

/** For a picture that tells something. TalkBack would stop at an `accessible` one also in a row that it reads as a whole. */
export const spokenPicture = (label: string | undefined): ViewProps => ({
  ...isKept,
  accessible: Platform.OS === 'ios',
  accessibilityRole: 'image',
  accessibilityLabel: label,
})

/** Names a part of a page, which also says its name itself: TalkBack would say it twice. */
export const spokenGroup = (name: string | undefined) =>
  Platform.OS === 'web' ? ({ role: 'group', 'aria-label': name } as const) : {}
