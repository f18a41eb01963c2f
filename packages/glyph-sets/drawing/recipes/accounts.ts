/*
 * Gives the account glyphs their shapes, nearly all of them whole Bootstrap icons.
 */
import { bar, fromBootstrap, join, ring, stroke } from '../outline.ts'
import { over } from '../shapes.ts'

/**
 * The bar in integrationDisconnected runs from 2,14 to 14,2, so its middle falls on the centre of
 * the field at 8,8.
 */
export const glyphs = {
  addons: fromBootstrap('puzzle-fill'),
  campus: fromBootstrap('buildings-fill'),
  compass: fromBootstrap('compass'),
  contactCard: fromBootstrap('person-vcard'),
  editor: fromBootstrap('pencil-square'),
  integrationConnected: fromBootstrap('plug-fill'),
  integrationDisconnected: over(fromBootstrap('plug'), bar([2, 14], [14, 2], 1.25), 0.75),
  integrations: fromBootstrap('plugin'),
  kirkwayO: join(ring(8, 8, 8, 1), stroke('M6 4.5v7M10.5 4.5L6.5 8l4 3.5', 1.25)),
  photo: fromBootstrap('file-image'),
  stamp: fromBootstrap('postage'),
}
