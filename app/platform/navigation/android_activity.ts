import { startActivityAsync } from 'expo-intent-launcher'

/** Android only: opens a screen of another app, and resolves with its result code when the person comes back. */
export async function startActivity(
  action: string,
  extras: Record<string, string | number | boolean>,
): Promise<number> {
  const { resultCode } = await startActivityAsync(action, { extra: extras })
  return resultCode
}
