/*
 * Gives one fixed cache path below the project folder; creates nothing.
 */
import path from 'node:path'
import { projectFolder } from '../scripts/programs.ts'

export const builtApp = path.join(projectFolder, 'node_modules', '.cache', 'journeys-app')
