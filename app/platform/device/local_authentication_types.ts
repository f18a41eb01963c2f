export type BiometricKind = 'face' | 'fingerprint' | 'iris'

export interface AuthenticationOptions {
  /** What the system says about the reason. */
  promptMessage: string
}

/** The error is a code such as "user_cancel". */
export type AuthenticationResult = { success: true } | { success: false; error: string }
