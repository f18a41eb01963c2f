// Phones speak `accessibilityValue` by themselves.
export {}
