import { formatBytes } from './file_facts'

test.each([
  [0, 1, '0 B'],
  [Number.NaN, 1, '0 B'],
  [1000, 1, '1000 B'],
  [1024, 1, '1 KB'],
  [1536, 1, '1.5 KB'],
  [1536, -1, '2 KB'],
  [1_234_567, 2, '1.18 MB'],
  [52_428_800, 1, '50 MB'],
])('%d bytes with %d decimals read %j', (bytes, decimals, text) => expect(formatBytes(bytes, decimals)).toBe(text))
