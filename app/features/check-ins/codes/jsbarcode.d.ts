declare module 'jsbarcode/bin/barcodes' {
  interface Encoder {
    valid(): boolean
    /** `data` has a "1" for each dark module and a "0" for each light one. */
    encode(): { data: string }
  }

  const encoders: Record<string, (new (value: string, options: object) => Encoder) | undefined>
  export default encoders
}
