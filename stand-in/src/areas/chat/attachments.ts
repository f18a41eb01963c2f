// What a message can carry, and the service in which GIFs are found.
import { file, json, Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { Attributes } from '../../frame/record_store.ts'
import { pictureSize } from '../../pictures/picture_size.ts'
import { sunriseClip } from '../../pictures/sunrise_clip.ts'
import { tuneLength, tunePart } from '../../sounds/quiet_tune.ts'
import { myConversation } from './conversation_records.ts'

/**
 * The empty metadata comes first so that the attributes' own metadata replaces it. An attachment
 * without any still shows an object there.
 */
export const fileAttachment = (id: string, attributes: Attributes) => ({
  type: 'MessageAttachment',
  id,
  attributes: { metadata: {}, ...attributes },
})

/**
 * Throws when the text can't be parsed as an address, so attachmentsNamed asks URL.canParse first.
 */
export function linkAttachment(url: string) {
  const { hostname } = new URL(url)
  // The hostname leaves out port and path, so all pages of one host share a title and a picture.
  const picture = {
    image_url: `/uploads/scenes/${encodeURIComponent(hostname)}.jpg`,
    image_width: 800,
    image_height: 400,
  }
  return {
    type: 'ExpandedLink',
    id: url,
    attributes: { url, title: hostname, description: `A page of ${hostname}`, ...picture },
  }
}

/**
 * Seven names: "original", then "fixed_height", "fixed_height_still" and
 * "fixed_height_downsampled", then the same three for the width.
 */
const renditionNames = [
  'original',
  ...['height', 'width'].flatMap((side) => ['', '_still', '_downsampled'].map((kind) => `fixed_${side}${kind}`)),
]

/** Their sizes are texts. */
export const gifRenditions = (url: string) =>
  Object.fromEntries(renditionNames.map((name) => [name, { url, width: '200', height: '100' }]))

/** As a client names them: files by the id that they were registered under, GIFs whole. */
export function attachmentsNamed(ask: Ask, named: unknown, text: string): Attributes[] {
  // What is no array counts as no attachments. Of a file only the id is taken from the client and
  // its attributes come from the stored record, while other types pass through as they were sent.
  const given = (Array.isArray(named) ? (named as Attributes[]) : []).map((one) => {
    if (one['type'] !== 'MessageAttachment') return one
    const { id, attributes } = ask.find('MessageAttachment', String(one['id']))
    return fileAttachment(id, attributes)
  })
  // The match runs to the next space, then backs up to a character that isn't closing punctuation,
  // so the full stop of a sentence stays out of the address. Only the first address in the text
  // counts.
  const address = /https?:\/\/\S*[^\s.,;!?]/.exec(text)?.[0]
  return address && URL.canParse(address) ? [...given, linkAttachment(address)] : given
}

/**
 * Turns an upload into an attachment record, whose id a later message names in attachmentsNamed.
 */
function register(ask: Ask) {
  const { church } = myConversation(ask)
  const upload = ask.store.find('File', String(ask.input.attributes['uploaded_file_id']))
  // An upload of another church gets the same answer as one that doesn't exist.
  if (!upload || upload.church !== church) throw new Refusal(422, 'is not an uploaded file', 'uploaded_file_id')
  const { name: filename, content_type, size: byte_size, bytes } = upload.attributes
  const metadata = { ...pictureSize(bytes as Buffer), analyzed: true, identified: true }
  const attributes = { filename, content_type, byte_size, url: `/uploads/files/${upload.id}`, key: upload.id, metadata }
  return ask.show(ask.store.add({ type: 'MessageAttachment', church, attributes }), { status: 201 })
}

function searchGifs({ url, origin }: Ask) {
  if (!url.searchParams.get('api_key')) throw new Refusal(401, 'There is no key')
  const term = url.searchParams.get('q') ?? ''
  // The word "nothing" is the way to an empty result. Every other term, even an empty one, finds
  // 20.
  const data = Array.from({ length: term === 'nothing' ? 0 : 20 }, (_, index) => {
    // "happy cat" gives "happy-cat-1" to "happy-cat-20", so the same search finds the same ids
    // again.
    const id = `${term.replace(/\W+/g, '-')}-${index + 1}`
    const picture = `${origin}/uploads/scenes/${id}.gif`
    return { id, title: `${term} ${index + 1}`, url: picture, images: gifRenditions(picture) }
  })
  return json({ data })
}

export function attachmentRoutes(on: Routes): void {
  const anywhere = { host: 'any' } as const
  on.post('/chat/v2/me/conversations/:id/message_attachments', register)
  on.get('/v1/gifs/search', searchGifs, anywhere)
  on.get('/uploads/chat/sunrise.webm', () => file(sunriseClip, 'video/webm'), anywhere)
  on.get('/uploads/chat/tune.wav', () => file(tunePart(65, 0, tuneLength(65)), 'audio/wav'), anywhere)
  on.get('/uploads/chat/shopping.txt', () => file(Buffer.from('Bread\nSoup\n'), 'text/plain'), anywhere)
}
