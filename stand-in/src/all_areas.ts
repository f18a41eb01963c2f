import * as named from './areas/index.ts'
import { gathered, inOrder } from './frame/gathering.ts'

export const areas = inOrder(named)

export const recordTypes = gathered(
  'record types',
  areas.map(({ types }) => types),
)

type ControlsOf<A> = A extends { controls: (...parts: never[]) => infer Controls } ? Controls : never
type AllOf<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer All) => void
  ? All
  : never

/** The control operations that the areas bring. */
export type AreaControls = AllOf<{ [Name in keyof typeof named]: ControlsOf<(typeof named)[Name]> }[keyof typeof named]>
