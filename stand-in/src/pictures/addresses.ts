/** The path of the landscape that is drawn from this word. */
export const scene = (word: unknown, size = ''): string =>
  `/uploads/scenes/${encodeURIComponent(String(word))}.jpg${size && `?g=${size}`}`
