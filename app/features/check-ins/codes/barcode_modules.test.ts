import { barPaths, encodeBarcode, moduleWidth } from './barcode_modules'

test('each run of dark modules is one bar, the last one too', () => {
  expect(barPaths('1110111', 3, 50)).toEqual(['M0 0 h9 v50 h-9 z', 'M12 0 h9 v50 h-9 z'])
})

test.each([
  ['AB12', 390, 3],
  ['CD34WXYZ', 390, 2],
  ['CD34WXYZ', 285, 1],
])('%s in %i points has modules of %i, and white beside them', (value, maxWidth, width) => {
  expect(moduleWidth(encodeBarcode(value, 'CODE128').modules, 3, maxWidth)).toBe(width)
})

test.each([
  ['', 'CODE128', 'Barcode value must be a non-empty string'],
  [null, 'CODE128', 'Barcode value must be a non-empty string'],
  ['AB12', 'MORSE', 'Unsupported barcode format.'],
  ['€1', 'CODE128', 'Invalid barcode format.'],
  ['AB12', 'EAN13', 'Invalid barcode for selected format.'],
])('%p in %s is refused', (value, format, message) => {
  expect(encodeBarcode(value, format)).toEqual({ modules: '', error: new Error(message) })
})
