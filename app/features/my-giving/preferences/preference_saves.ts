import { sessionGeneration } from '@/core-services/app-state/session_control'
import { type Donor, givingHelper } from '@/features/giving'

/** Outlives the screen, as its saves do. */
let lastSave: Promise<unknown> = Promise.resolve()

/** One after the other, or a slow save would overwrite a later choice. */
export function savePreferences(donor: Donor): void {
  const generation = sessionGeneration()
  lastSave = lastSave.then(() =>
    generation === sessionGeneration() ? givingHelper.updateMyGivingPrefrences(donor) : null,
  )
}

/** After the saves that are on their way: before, the service would answer with an earlier choice. */
export async function readPreferences(): Promise<Donor | null> {
  await lastSave
  return (await givingHelper.fetchDonors())?.donor ?? null
}
