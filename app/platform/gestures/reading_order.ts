/** Phones read by the place on the screen. */
export function keepReadingOrder(): void {}
