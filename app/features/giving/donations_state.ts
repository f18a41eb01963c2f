// All that giving remembers of a session. It imports nothing, so that a logout needn't load the feature.

export const donationsState = {
  stripeInitialized: false,
  /** The provider's start while it is under way. */
  initialization: null as Promise<void> | null,
}

export function resetDonations(): void {
  donationsState.stripeInitialized = false
  donationsState.initialization = null
}
