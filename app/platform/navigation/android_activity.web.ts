import { offerToTests } from '../testing/test_object'

const done = -1
const startedActivities: Array<{ action: string; extras: object }> = []

/** A browser has no other apps: the activity ends at once, as the test object says. */
export async function startActivity(
  action: string,
  extras: Record<string, string | number | boolean>,
): Promise<number> {
  const result = globalThis.kirkwayTest?.activityResult ?? done
  if (result === 'cannot start') throw new Error(`No app has an activity for ${action}.`)
  startedActivities.push({ action, extras })
  offerToTests({ startedActivities })
  return result
}
