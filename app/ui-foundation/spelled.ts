/** For a code, which would be spoken as a word ("BED2"), and a phone number, which would be billions. */
export const spelled = (characters: string): string => Array.from(characters).join(' ')
