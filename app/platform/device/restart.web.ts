/** Loads the whole app anew. */
export async function restartApp(): Promise<void> {
  globalThis.window?.location.reload()
}
