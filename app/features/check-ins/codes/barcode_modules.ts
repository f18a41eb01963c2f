import encoders from 'jsbarcode/bin/barcodes'

/** No error names the value: it is a secret, and errors are logged. */
export type Encoding = { modules: string; error?: undefined } | { modules: ''; error: Error }

const refused = (message: string): Encoding => ({ modules: '', error: new Error(message) })

export function encodeBarcode(value: unknown, format: string): Encoding {
  if (typeof value !== 'string' || value === '') return refused('Barcode value must be a non-empty string')
  const Encoder = encoders[format]
  if (!Encoder) return refused('Unsupported barcode format.')
  try {
    const encoder = new Encoder(value, { format })
    return encoder.valid() ? { modules: encoder.encode().data } : refused('Invalid barcode for selected format.')
  } catch {
    return refused('Invalid barcode format.')
  }
}

/** On either side, in modules: without so much white, scanners don't see where the code begins. */
export const QUIET_ZONE = 10

/** Of one module. A long code gets narrower ones, or scanners would miss its end. */
export const moduleWidth = (modules: string, usualWidth: number, maxWidth: number): number =>
  Math.min(usualWidth, Math.max(1, Math.floor(maxWidth / (modules.length + 2 * QUIET_ZONE))))

/** An SVG path for each run of dark modules. */
export const barPaths = (modules: string, width: number, height: number): string[] =>
  Array.from(modules.matchAll(/1+/g), ({ 0: run, index }) => {
    const barWidth = run.length * width
    return `M${index * width} 0 h${barWidth} v${height} h-${barWidth} z`
  })
