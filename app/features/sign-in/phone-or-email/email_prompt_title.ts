interface EmailPromptState {
  /** The sign-in begins with the address. */
  isNewEmail: boolean
  noPhoneMatch: boolean
  pickSomeoneElse: boolean
}

export function emailPromptTitle({ isNewEmail, noPhoneMatch, pickSomeoneElse }: EmailPromptState): string {
  if (isNewEmail) return 'To continue, please enter your email'
  if (noPhoneMatch) return 'Thanks! We also need an email address for your profile.'
  if (pickSomeoneElse) return 'To continue, please enter your email address.'
  return 'Almost there! Enter your email address to complete your profile.'
}
