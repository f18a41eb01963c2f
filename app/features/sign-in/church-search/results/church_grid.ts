import { LogManager } from '@/core-services/monitoring/log_manager'
import type { Resource } from '@/core-services/requests/json_api'

/** No tile is to be narrower. */
const thumbnailSize = 150
const fewestColumns = 2

/** Free on every side of a tile. */
export const TILE_MARGIN = 6

export interface Tile {
  campus: Resource
  org: Resource
}

/** How many tiles stand side by side, and how wide each is. */
export function gridFor(layoutWidth: number): { columns: number; size: number } {
  const calculation = layoutWidth / thumbnailSize
  const columns = Math.floor(calculation)
  if (columns === 0) {
    LogManager.warn('ChurchList', 'newNumColumns is 0', { layoutWidth, thumbnailSize, calculation })
  }
  const shown = columns || fewestColumns
  return { columns: shown, size: layoutWidth / shown - 2 * TILE_MARGIN }
}

/** A campus without its church can't be chosen. */
export function tilesOf(campuses: Resource[], organizations: Resource[]): Tile[] {
  const orgMap = new Map(organizations.map((org) => [org.id, org]))
  return campuses.flatMap((campus) => {
    const reference = campus.relationships?.['organization']?.data
    const org = reference && !Array.isArray(reference) ? orgMap.get(reference.id) : undefined
    return org ? [{ campus, org }] : []
  })
}
