/*
 * Builds a record of named outline strings, some taken whole from Bootstrap icons and others
 * joined from basic shapes on a 16 by 16 box.
 */
import { disc, fromBootstrap, join, roundedRect, stroke } from '../outline.ts'
import { badge, frame, openShackle } from '../shapes.ts'

const bell = fromBootstrap('bell-fill')
const outlinedBell = fromBootstrap('bell')

/**
 * Both bells take the same badge: a disc of radius 2.75 in a hole of 3.5, since `badge` adds its
 * default gap of 0.75.
 */
export const glyphs = {
  cards: join(roundedRect(1, 5, 14, 10, 1.75), stroke('M3 3h10M4.5.75h7', 1)),
  lockO: fromBootstrap('lock'),
  noteO: fromBootstrap('sticky'),
  notification: badge(bell, 12.5, 3.25, 2.75, disc(12.5, 3.25, 2.75)),
  notificationO: badge(outlinedBell, 12.5, 3.25, 2.75, disc(12.5, 3.25, 2.75)),
  personRemoveO: fromBootstrap('person-dash'),
  promote: fromBootstrap('person-fill-up'),
  unlockO: join(frame(3, 7, 10, 9, 2), stroke(openShackle, 1)),
}
