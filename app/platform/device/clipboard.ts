import { getStringAsync, hasUrlAsync, setStringAsync } from 'expo-clipboard'

export async function copyText(text: string): Promise<void> {
  await setStringAsync(text)
}

/** Empty when there is no text. An iPhone asks the person first, or tells them. */
export const readCopiedText = (): Promise<string> => getStringAsync()

/** iOS only, which answers without reading the text, and so without a word to the person. */
export const clipboardHoldsAddress = (): Promise<boolean> => hasUrlAsync()
