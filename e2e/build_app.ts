import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { buildWebApp } from '../scripts/build_app.ts'

/** Builds the app once for all journeys of this run, and takes it away at the end. */
export default async function buildOnceForAllJourneys() {
  const folder = await mkdtemp(path.join(tmpdir(), 'kirkway-journeys-'))
  await buildWebApp(folder)
  process.env.KIRKWAY_BUILT_APP = folder
  return () => rm(folder, { recursive: true, force: true })
}
