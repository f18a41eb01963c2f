import { useState } from 'react'
import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { readAtEachOpening, useReadBehind } from '@/core-services/query-cache/reads'
import { useWrite } from '@/core-services/query-cache/writes'
import { statusOf, unlessGone } from '@/core-services/requests/request_errors'
import { askToConfirm } from '../screen_parts'
import {
  type BlockoutChange,
  type BlockoutDateIds,
  processDeleteBlockout,
  processUpdateBlockout,
  toldAs,
} from '../services_api'
import { usePendo } from '../use_pendo'
import type { Blockout } from './blockout'
import { type BlockoutsGiven, type Creation, createBlockouts } from './blockout_creation'
import { datesSince, findBlockoutDates, hasValues, isStillThere } from './blockout_reads'
import { type BlockoutValues, createAttributes, deleteQuestion, updateAttributes, valuesOf } from './blockout_values'
import { longDate } from './wall_time'

const thenRead = () => appEvents.emit(MY_SCHEDULE_CHANGED)

const movedAway = 'This blockout has been changed or deleted meanwhile. Please go back and open it again.'

const toldUnlessMoved = (message: string) => (error: unknown) =>
  statusOf(error) === 404 ? movedAway : toldAs(message)(error)

/** Saving and deleting. After a failure the editor stays as it is. */
export function useBlockoutWrites(blockout: Blockout, values: BlockoutValues, doneEditing: () => void) {
  const { track } = usePendo()
  const { stored, timeZone, manageableHouseholdMemberIds } = blockout
  const name = `blockout ${stored?.blockoutId ?? 'to be added'}`

  // So that a save waits for no answer before its own.
  useReadBehind(datesSince(createAttributes(values, timeZone), timeZone), { ...readAtEachOpening, enabled: !stored })
  const [creation] = useState<Creation>({})
  const addition = useWrite<BlockoutsGiven>(
    {
      name,
      send: (given, _made, patience) => createBlockouts(given, creation, patience),
      ifLost: 'sendAgain',
      failure: toldAs('There was an error adding this blockout.'),
      thenRead,
    },
    doneEditing,
  )
  const change = useWrite<{ ids: BlockoutDateIds; attributes: BlockoutChange }, BlockoutDateIds>(
    {
      name,
      async send({ ids, attributes }, made = ids) {
        await processUpdateBlockout(made.blockoutId, { ...attributes, blockout_date_id: made.id })
        return made
      },
      // A date that was changed alone has left its blockout: by the same ids it can't be changed again.
      ifLost:
        ({ ids, attributes }) =>
        async () => {
          const date = (await findBlockoutDates(attributes, timeZone)).find(({ id }) => id === ids.id)
          const tellsNothing = date?.blockoutId === ids.blockoutId && hasValues(blockout, attributes)
          return tellsNothing ? undefined : date
        },
      failure: toldUnlessMoved('There was an error updating this blockout.'),
      thenRead,
    },
    doneEditing,
  )
  const deletion = useWrite<BlockoutDateIds>(
    {
      name,
      send: (ids) =>
        processDeleteBlockout(values.applyTo, values.forHousehold, ids).catch(async (failure) => {
          unlessGone(failure)
          if (await isStillThere(ids, timeZone)) throw failure
        }),
      ifLost: 'sendAgain',
      failure: toldUnlessMoved('There was an error deleting this blockout.'),
      thenRead,
    },
    doneEditing,
  )

  function handleSave() {
    if (values.end <= values.start) return alertOops('The end has to be after the start.')
    track(stored ? 'Update blockout' : 'Add blockout', { trackFromParentRoute: true })
    if (stored) return change.send({ ids: stored, attributes: updateAttributes(values, timeZone, stored.id) })
    const memberIds = values.forHousehold ? manageableHouseholdMemberIds : []
    addition.send({ attributes: createAttributes(values, timeZone), memberIds, timeZone })
  }
  function createDeleteAlert(ids: BlockoutDateIds) {
    const [title, message] = deleteQuestion(values)
    const meant = [longDate(valuesOf(blockout).start), blockout.reason].filter(Boolean).join(': ')
    askToConfirm(title, `${message}\n${meant}`, () => deletion.send(ids))
  }
  return { writes: [addition, change, deletion], handleSave, createDeleteAlert }
}
