/**
 * Turns any value into text and writes the five characters special to HTML as decimal references.
 */
export const escapeHtml = (text: unknown): string =>
  String(text).replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`)
