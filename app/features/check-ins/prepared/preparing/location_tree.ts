// The rooms that are open to one person, in their folders. No screen calls it.
import { runInAction } from 'mobx'
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import { CheckInsStore as store } from '../check_ins_store'
import type { EventLocation, Folder, GroupEntry, PendingEventTime } from '../prepared_records'
import { selectedEventLocation, sortContents } from './records'

const ROOT = '0'

const folderOf = (id: string) => store.folders.find((folder) => folder.id === id)

export const isFolderOpen = ({ id }: EventLocation): boolean => !!folderOf(id)?.open

function place(location: EventLocation): void {
  const parentId = relatedId(location, 'parent') ?? ROOT
  const folder = folderOf(parentId)
  if (folder) return void folder.contents.push(location)
  store.folders.push({ id: parentId, contents: [location], open: true })
  const parent = selectedEventLocation(parentId)
  if (parent) place(parent)
}

export function makeLocationList(entry: GroupEntry | undefined, eventTime?: PendingEventTime): void {
  if (!entry) return
  const available = entry.availableEventLocations.filter(
    ({ id }) => !eventTime || relatedIds(eventTime, 'available_locations').includes(id),
  )
  if (eventTime) runInAction(() => Object.assign(eventTime, { filteredAvailableLocations: available }))

  store.folders = [{ id: ROOT, contents: [], open: true }]
  for (const { id } of available) {
    const location = selectedEventLocation(id)
    if (location?.attributes['kind'] === 'Location') place(location)
  }
  for (const { contents } of store.folders) contents.sort(sortContents)
  updateLocationList(entry)
}

/** The rows of a room, or of a folder with what is open of it. */
function rowsOf(location: EventLocation, entry: GroupEntry, indent: number): EventLocation[] {
  location.indent = indent
  if (location.attributes['kind'] !== 'Folder') {
    return entry.availableEventLocations.some(({ id }) => id === location.id) ? [location] : []
  }
  const { contents = [], open = false } = folderOf(location.id) ?? {}
  if (contents.length === 0) return []
  return [location, ...(open ? contents.flatMap((inner) => rowsOf(inner, entry, indent + 1)) : [])]
}

export const updateLocationList = (entry: GroupEntry) =>
  store.set({ locationList: folderOf(ROOT)?.contents.flatMap((location) => rowsOf(location, entry, 0)) ?? [] })

function collapseFolderChildren({ contents }: Folder): void {
  for (const inner of contents.flatMap(({ id }) => folderOf(id) ?? [])) {
    inner.open = false
    collapseFolderChildren(inner)
  }
}

export function toggleLocationFolder(location: EventLocation, entry: GroupEntry): void {
  const folder = folderOf(location.id)
  if (!folder) return
  folder.open = !folder.open
  if (!folder.open) collapseFolderChildren(folder)
  updateLocationList(entry)
}
