import { join, move, scale, stroke } from './outline.ts'

/** The lines of the letters that wordmarks need: ten high from the top of a small letter (0) to its foot, and their width. */
const letters: Record<string, readonly [width: number, lines: string]> = {
  a: [9, 'M9 5A4.5 5 0 1 1 0 5 4.5 5 0 1 1 9 5zM9 0V10'],
  c: [8.2, 'M8.2 1.9A4.6 5 0 1 0 8.2 8.1'],
  e: [9, 'M.2 5H9A4.5 5 0 1 0 7.6 8.6'],
  h: [8, 'M0-5V10M0 4.25A4 4.25 0 0 1 8 4.25V10'],
  i: [0, 'M0 0V10M0-4V-3.9'],
  k: [7, 'M0-5V10M6.5 0L0 6M2.6 3.6L7 10'],
  l: [0, 'M0-5V10'],
  m: [13, 'M0 0V10M0 3.5A3.25 3.5 0 0 1 6.5 3.5V10M6.5 3.5A3.25 3.5 0 0 1 13 3.5V10'],
  o: [9, 'M9 5A4.5 5 0 1 1 0 5 4.5 5 0 1 1 9 5z'],
  p: [9, 'M9 5A4.5 5 0 1 1 0 5 4.5 5 0 1 1 9 5zM0 0V14.5'],
  r: [5, 'M0 0V10M0 4.5A4.5 4.5 0 0 1 5 .1'],
  s: [7.5, 'M7 1.6C6.2.5 5.1 0 3.8 0 1.8 0 .5 1 .5 2.5 .5 5.8 7.5 4 7.5 7.4 7.5 9.1 5.9 10 3.8 10 2 10 .8 9.4 0 8.2'],
  t: [5.5, 'M2-4V7.5A2.5 2.5 0 0 0 4.5 10H5.5M0 0H5.5'],
  w: [13, 'M0 0L3.25 10 6.5.5 9.75 10 13 0'],
}

/** A word in plain round letters, as wide as asked, its small letters standing around the height `y`. */
export function word(text: string, x: number, y: number, width: number, weight = 2): string {
  const gap = weight + 2.25
  let length = weight / 2
  const shapes = [...text].map((letter) => {
    const [across, lines] = letters[letter] ?? [0, '']
    const shape = move(stroke(lines, weight), length, -5)
    length += across + gap
    return shape
  })
  const factor = width / (length - gap + weight / 2)
  return move(scale(join(...shapes), factor, [0, 0]), x, y)
}
