import type { VexoEvent } from '@/core-services/live/vexo_client'
import { relatedId } from '@/core-services/requests/json_api'

export const isVexoMessageForGroup = (message: VexoEvent, groupId: string | undefined): boolean =>
  groupId !== undefined && relatedId(message?.data?.data, 'group') === groupId

export const isVexoMessageForObject = (message: VexoEvent, id: string | undefined): boolean =>
  id !== undefined && message?.data?.data?.id === id
