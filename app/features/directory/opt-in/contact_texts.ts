/*
 * Builds the sentences for one person's contact choices, addressed to the reader when `isMe` holds
 * and otherwise using the person's first name.
 */
import type { OptInPersonData } from '../opt_in_records'

/** What the choices of contact say, to oneself or about somebody of the household. */
export function contactTexts({ firstName, hasEmailAddress }: OptInPersonData, isMe: boolean) {
  // Without a first name the sentences keep a gap rather than print "null".
  const name = firstName ?? ''
  // For Ann this gives "Ann", "Ann's" and "Ann replies", so the explanation ends "will not see
  // Ann's email address until Ann replies".
  const [whom, whose, reply] = isMe ? ['you', 'your', 'you reply'] : [name, `${name}'s`, `${name} replies`]
  return {
    hide: isMe ? 'Hide my contact info' : 'Hide contact info',
    allow: `Allow others to contact ${isMe ? 'me' : name}`,
    explanation: hasEmailAddress
      ? `Directory users will be able to send ${whom} an email through Kirkway, but will not see ${whose} email address until ${reply}`
      : `An email address is required to allow other directory users to contact ${whom} through Kirkway`,
    nothingToShow: isMe
      ? "You don't have an email address or phone number associated with your profile."
      : "This person doesn't have an email address or phone number associated with their profile.",
  }
}
