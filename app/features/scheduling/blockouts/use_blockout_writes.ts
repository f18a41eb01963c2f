import { useRef } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { askToConfirm } from '../screen_parts'
import {
  allSucceeded,
  type Outcome,
  processAddBlockout,
  processDeleteBlockout,
  processUpdateBlockout,
} from '../services_api'
import { usePendo } from '../use_pendo'
import type { Blockout, BlockoutDateIds } from './blockout'
import { type BlockoutValues, createAttributes, deleteQuestion, updateAttributes } from './blockout_values'

/** Saving and deleting. After a failure the editor stays as it is. */
export function useBlockoutWrites(blockout: Blockout, values: BlockoutValues, doneEditing: () => void) {
  const { track } = usePendo()
  const { isRunning: processing, run } = useOneAtATime()
  const lastCreate = useRef<{ attributes: string; outcomes: Outcome[] }>(undefined)
  const { stored, timeZone } = blockout

  async function handleCreate(): Promise<Outcome> {
    track('Add blockout', { trackFromParentRoute: true })
    const attributes = createAttributes(values, timeZone)
    const asText = JSON.stringify(attributes)
    const earlier = lastCreate.current?.attributes === asText ? lastCreate.current.outcomes : []
    const outcomes = await processAddBlockout(blockout, values.forHousehold, attributes, earlier)
    // A try without the household says nothing about its members.
    lastCreate.current = { attributes: asText, outcomes: [...outcomes, ...earlier.slice(outcomes.length)] }
    return allSucceeded(outcomes) ? 'ok' : 'error'
  }

  function handleUpdate({ id, blockoutId }: BlockoutDateIds) {
    track('Update blockout', { trackFromParentRoute: true })
    return processUpdateBlockout(blockoutId, updateAttributes(values, timeZone, id))
  }

  async function closeAfter(write: () => Promise<Outcome>) {
    if ((await run(write)) === 'ok') doneEditing()
  }

  return {
    processing,
    handleSave: () => closeAfter(stored ? () => handleUpdate(stored) : handleCreate),
    createDeleteAlert: ({ id, blockoutId }: BlockoutDateIds) =>
      askToConfirm(...deleteQuestion(values), () =>
        closeAfter(() => processDeleteBlockout(values.applyTo, values.forHousehold, blockoutId, id)),
      ),
  }
}
