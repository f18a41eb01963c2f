export type HapticKind = 'notificationSuccess' | 'notificationWarning' | 'impactLight' | 'impactMedium' | 'impactHeavy'
