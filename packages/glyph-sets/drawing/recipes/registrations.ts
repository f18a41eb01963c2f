/*
 * Gives Bootstrap icons the names of this set and draws nothing of its own.
 */
import { fromBootstrap } from '../outline.ts'

/**
 * The key is the set's own name and the argument is Bootstrap's, and the two often differ:
 * `refund` uses `cash-coin`. Changing the argument swaps the drawing; changing the key only
 * renames it.
 */
export const glyphs = {
  addOns: fromBootstrap('bag-plus'),
  assignments: fromBootstrap('person-check'),
  attendeeType: fromBootstrap('person-badge'),
  bell: fromBootstrap('bell'),
  calendarOutline: fromBootstrap('calendar4'),
  capacity: fromBootstrap('speedometer'),
  discount: fromBootstrap('percent'),
  drag: fromBootstrap('grip-vertical'),
  formDownload: fromBootstrap('file-earmark-arrow-down'),
  overview: fromBootstrap('columns-gap'),
  personDetails: fromBootstrap('person-rolodex'),
  putBackArrow: fromBootstrap('arrow-return-left'),
  refund: fromBootstrap('cash-coin'),
  reports: fromBootstrap('clipboard-data'),
  scholarship: fromBootstrap('mortarboard'),
  undo: fromBootstrap('arrow-90deg-left'),
}
