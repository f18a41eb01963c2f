// Uploaded files, and the pictures that the sample churches show.
import { randomUUID } from 'node:crypto'
import { attachment, pdf } from '../documents/pdf.ts'
import { file, jsonApi, Refusal, svg } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import type { Ask } from '../frame/ask.ts'
import { churchLogo, churchMark, initialsPicture, noPhotoPicture, portrait, scene } from '../pictures/pictures.ts'

const lasting = { 'cache-control': 'public, max-age=3600' }

/** The width that is asked for by "?g=120x120#", in whole pixels. */
function wantedSize(ask: Ask, usual = 240): number {
  const [, width] = /^(\d{1,4})x\d/.exec(ask.url.searchParams.get('g') ?? '') ?? []
  return Number(width ?? usual)
}

const wordOf = (ask: Ask, name: string): string => (ask.params[name] ?? '').replace(/\.[a-z]+$/, '')

const picture = (draw: (ask: Ask) => string) => (ask: Ask) => svg(draw(ask), 200, lasting)

async function upload(ask: Ask) {
  const uploaded = await ask.files()
  if (uploaded.length === 0) throw new Refusal(422, 'The form holds no file')
  const records = await Promise.all(
    uploaded.map(async (part) =>
      ask.store.add({
        type: 'File',
        id: randomUUID(),
        church: ask.church.id,
        attributes: {
          name: part.name,
          content_type: part.type,
          size: part.size,
          bytes: Buffer.from(await part.arrayBuffer()),
        },
      }),
    ),
  )
  return jsonApi(
    { data: records.map(({ id, attributes: { bytes, ...attributes } }) => ({ type: 'File', id, attributes })) },
    201,
  )
}

function sampleDocument(ask: Ask) {
  const title = wordOf(ask, 'name')
  return attachment(`${title}.pdf`, 'application/pdf', pdf({ title, lines: ['We are glad that you are here.'] }))
}

export const files: Area = {
  routes: (on) => {
    on.post('/v2/files', upload, { host: 'any', token: 'session' })
    on.get(
      '/uploads/files/:id',
      (ask) => {
        const { content_type, bytes } = ask.find('File').attributes
        return file(bytes as Buffer, String(content_type), lasting)
      },
      { host: 'any' },
    )
    on.get('/uploads/documents/:name', sampleDocument, { host: 'any' })
    const pictures: Record<string, (ask: Ask) => string> = {
      '/uploads/initials/:text': (ask) => initialsPicture(wordOf(ask, 'text'), wantedSize(ask)),
      '/uploads/people/:id': (ask) => portrait(wordOf(ask, 'id'), wantedSize(ask)),
      '/uploads/scenes/:name': (ask) => scene(wordOf(ask, 'name'), wantedSize(ask, 800)),
      '/uploads/churches/:subdomain/logo.png': (ask) => churchLogo(wordOf(ask, 'subdomain'), churchName(ask)),
      '/uploads/churches/:subdomain/mark.png': (ask) => churchMark(wordOf(ask, 'subdomain')),
      '/uploads/no_photo_thumbnail_gray.png': () => noPhotoPicture(),
    }
    for (const [path, draw] of Object.entries(pictures)) on.get(path, picture(draw), { host: 'any' })
  },
}

const churchName = (ask: Ask): string =>
  String(
    ask.store.all('Organization').find(({ attributes }) => attributes['subdomain'] === ask.params['subdomain'])
      ?.attributes['name'] ?? '',
  )
