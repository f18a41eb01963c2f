/** A file on the phone, as part of a form. */
export interface FilePart {
  uri: string
  type: string
  name: string
}
