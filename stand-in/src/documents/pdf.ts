// Real PDFs of plain text, for statements and for what groups share.
import { type Answer, file } from '../frame/answers.ts'

interface PdfContent {
  title: string
  /** They are not wrapped; as many pages are made as they need. */
  lines?: string[]
}

const LINES_A_PAGE = 36

/** The answer that hands a document over under its name. */
export const attachment = (fileName: string, type: string, bytes: Uint8Array): Answer =>
  file(bytes, type, {
    'content-disposition': `attachment; filename*=UTF-8''${encodeURIComponent(fileName).replaceAll("'", '%27')}`,
  })

export function pdf({ title, lines = [] }: PdfContent): Buffer {
  const pages = Array.from({ length: Math.ceil(lines.length / LINES_A_PAGE) || 1 }, (_, page) =>
    drawing(title, lines.slice(page * LINES_A_PAGE, (page + 1) * LINES_A_PAGE)),
  )
  // Objects name each other by their place in this list, from 1: after the first three come two for each page.
  const placeOf = (page: number) => 4 + 2 * page
  return assemble([
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, page) => `${placeOf(page)} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((content, page) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Resources << /Font << /F 3 0 R >> >> /Contents ${placeOf(page) + 1} 0 R >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ]),
  ])
}

/** The built-in font knows only Western European letters. */
const literal = (text: string) => `(${text.replace(/[^ -~\u00a0-\u00ff]/gu, '?').replace(/[\\()]/g, '\\$&')})`

const drawing = (title: string, lines: string[]) =>
  [
    `BT /F 20 Tf 72 720 Td ${literal(title)} Tj`,
    '/F 12 Tf 17 TL 0 -17 Td',
    ...lines.map((line) => `T* ${literal(line)} Tj`),
    'ET',
  ].join('\n')

function assemble(objects: string[]): Buffer {
  let text = '%PDF-1.4\n'
  let table = '0000000000 65535 f \n'
  for (const [index, object] of objects.entries()) {
    table += `${String(text.length).padStart(10, '0')} 00000 n \n`
    text += `${index + 1} 0 obj\n${object}\nendobj\n`
  }
  const size = objects.length + 1
  const end = `xref\n0 ${size}\n${table}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`
  // One byte a character, as the table has counted.
  return Buffer.from(text + end, 'latin1')
}
