/*
 * Takes both chat glyphs from Bootstrap as they are.
 */
import { fromBootstrap } from '../outline.ts'

export const glyphs = {
  camera: fromBootstrap('camera'),
  smile: fromBootstrap('emoji-smile'),
}
