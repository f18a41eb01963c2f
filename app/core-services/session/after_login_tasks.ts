import { storage } from '@/platform/storage/storage'
import { sessionGeneration } from '../app-state/session_control'
import { carryOut, type LookUp, type Write } from '../query-cache/writes'
import { type AnyAttributes, isMap, type Resource } from '../requests/json_api'
import { isRefusal } from '../requests/passing_failure'
import { readStoredJson } from '../stored-values/stored_json'
import { OwedTasksKey } from './person_store_keys'
import { createNewItem, updatePersonProfile } from './profile_requests'
import { loadPerson } from './session_loaders'

/** What the profile gets once the person is signed in. */
export interface AfterLoginTask {
  type: 'addEmail' | 'addPhoneNumber' | 'changeName'
  attributes: AnyAttributes
  /** A name is only for this profile. */
  personId?: string
}

interface TaskOfPerson {
  personId: string
  task: AfterLoginTask
}

const itemKinds = { addEmail: 'Email', addPhoneNumber: 'PhoneNumber' } as const

const findInProfile =
  ({ personId, task: { attributes } }: TaskOfPerson): LookUp<true> =>
  async () => {
    const { emails = [], phoneNumbers = [] } = await loadPerson(personId)
    const isTheSame = (item: Resource) =>
      ['address', 'number'].some((name) => attributes[name] && item.attributes[name] === attributes[name])
    return [...emails, ...phoneNumbers].some(isTheSame) || undefined
  }

/** Each item stands in the profile once, whatever becomes of the answers. */
const afterLogin: Pick<Write<TaskOfPerson, true>, 'send' | 'ifLost'> = {
  async send({ personId, task: { type, attributes, ...task } }, isThere) {
    if (type !== 'changeName') await (isThere || createNewItem(personId, itemKinds[type], attributes))
    else if (task.personId === personId) await updatePersonProfile(personId, { attributes })
    return true
  },
  ifLost: findInProfile,
}

/** Whether the task has to be done again. */
const isLeftOver = (given: TaskOfPerson, earlierTries: LookUp<true>[]): Promise<boolean> =>
  carryOut(afterLogin, given, earlierTries).then(
    () => false,
    (error) => !isRefusal(error),
  )

interface OwedTasks {
  personId: string
  tasks: AfterLoginTask[]
}

const isOwed = (value: unknown) => isMap(value) && Array.isArray(value['tasks'])

function keep({ personId, tasks }: OwedTasks): Promise<void> {
  if (tasks.length === 0) return storage.remove(OwedTasksKey)
  return storage.set(OwedTasksKey, JSON.stringify({ personId, tasks }))
}

/**
 * Does the new tasks, and those that a bad network or the end of the app has left over. Resolves to whether the profile
 * has changed.
 */
export async function carryOutTasks(personId: string, newTasks: AfterLoginTask[]): Promise<boolean> {
  const generation = sessionGeneration()
  const owed = await readStoredJson<OwedTasks>(OwedTasksKey, isOwed).catch(() => undefined)
  const earlier = owed?.personId === personId ? owed.tasks : []
  const tasks = [...earlier, ...newTasks]
  if (tasks.length === 0 || generation !== sessionGeneration()) return false
  // A phone without any room left sends them all the same.
  await keep({ personId, tasks }).catch(() => {})
  const areLeftOver = await Promise.all(
    tasks.map((task) => {
      const given = { personId, task }
      return isLeftOver(given, earlier.includes(task) ? [findInProfile(given)] : [])
    }),
  )
  if (generation !== sessionGeneration()) return false
  await keep({ personId, tasks: tasks.filter((_task, place) => areLeftOver[place]) }).catch(() => {})
  return areLeftOver.includes(false)
}
