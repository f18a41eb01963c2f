// Roles that the screen readers of phones and browsers take differently.
import { type AccessibilityProps, Platform } from 'react-native'

/** Of what holds tabs. VoiceOver calls its buttons tabs only inside of a "tabbar". */
export const tabListRole = Platform.OS === 'ios' ? 'tabbar' : 'tablist'

/** For a picture that tells something. TalkBack would stop at an `accessible` one also in a row that it reads as a whole. */
export const spokenPicture = (label: string | undefined): AccessibilityProps => ({
  accessible: Platform.OS === 'ios',
  accessibilityRole: 'image',
  accessibilityLabel: label,
})

/** Names a part of a page, which also says its name itself: TalkBack would say it twice. */
export const spokenGroup = (name: string | undefined) =>
  Platform.OS === 'web' ? ({ role: 'group', 'aria-label': name } as const) : {}
