/** What follows the last full stop of a name, as written. */
export const getExtension = (name: string): string | undefined => /\.([^.]+)$/.exec(name)?.[1]

/** Phones allow a name 255 bytes, and a character may take four. */
const MOST_CHARACTERS = 60

/** A name from outside as one name inside a folder, whatever it holds. Android takes a colon for the end of a scheme. */
export function oneFileName(name: string): string {
  const plain = name.replace(/[/\\:\p{Cc}]/gu, '_')
  if (/^\.*$/.test(plain)) return 'file'
  // Its end is kept, since that tells the file's type.
  return new TextEncoder().encode(plain).length > 4 * MOST_CHARACTERS
    ? [...plain].slice(-MOST_CHARACTERS).join('')
    : plain
}

/** The address of a local file, of which some libraries tell only the path. */
export const fileAddress = (pathOrAddress: string): string =>
  pathOrAddress.startsWith('/') ? `file://${pathOrAddress.split('/').map(encodeURIComponent).join('/')}` : pathOrAddress
