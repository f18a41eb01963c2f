import { runInAction } from 'mobx'
import { isMap } from '../requests/json_api'
import { readStoredJson } from '../stored-values/stored_json'
import { PersonStore, type PreparedCheckin } from './person_store'
import { PersonStoreKeys } from './person_store_keys'

/** Brings back the check-in that was prepared before the app was closed. */
export async function loadPreparedCheckin(): Promise<void> {
  const preparedCheckin = await readStoredJson<PreparedCheckin>(PersonStoreKeys.PreparedCheckinKey, isMap)
  PersonStore.brightness = (await readStoredJson(PersonStoreKeys.DeviceBrightnessKey)) ?? null
  if (!preparedCheckin) return
  const checkedInTime = new Date(preparedCheckin.checkedInTime)
  runInAction(() => {
    PersonStore.preparedCheckin = { ...preparedCheckin, checkedInTime }
    PersonStore.hasPreparedCheckin = true
  })
}
