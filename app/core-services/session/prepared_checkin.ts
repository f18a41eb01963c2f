import { runInAction } from 'mobx'
import { storage } from '@/platform/storage/storage'
import { PersonStore } from './person_store'
import { PersonStoreKeys } from './person_store_keys'

async function readJson(key: string) {
  const text = await storage.get(key)
  return text ? JSON.parse(text) : null
}

/** Brings back the check-in that was prepared before the app was closed. */
export async function loadPreparedCheckin(): Promise<void> {
  const preparedCheckin = await readJson(PersonStoreKeys.PreparedCheckinKey)
  PersonStore.brightness = await readJson(PersonStoreKeys.DeviceBrightnessKey)
  if (!preparedCheckin) return
  const checkedInTime = new Date(preparedCheckin.checkedInTime)
  runInAction(() => {
    PersonStore.preparedCheckin = { ...preparedCheckin, checkedInTime }
    PersonStore.hasPreparedCheckin = true
  })
}
