/** A code such as "BED2" would be spoken as a word, and who releases the children asks for its letters. */
export const spelled = (code: string): string => Array.from(code).join(' ')
