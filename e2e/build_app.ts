import { buildWebApp } from '../scripts/build_app.ts'
import { builtApp } from './built_app.ts'

export default function buildOnceForAllJourneys(): Promise<void> {
  return buildWebApp(builtApp)
}
