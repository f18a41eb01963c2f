/** Phones have `hitSlop`, and their keyboards press links by themselves. */
export function makeControlsReachable(): void {}
