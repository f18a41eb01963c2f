/*
 * Turns recorded notification POSTs into what follows the person's path, such as an id plus
 * /mark_read.
 */
import type { StandIn } from '../../stand-in/src/main.ts'

export const annsPath = '/notifications/v2/people/1001'

export const marks = ({ control }: StandIn) =>
  control
    .requests({ method: 'POST', path: `${annsPath}/notifications/*` })
    .map(({ path }) => path.replace(`${annsPath}/notifications/`, ''))
