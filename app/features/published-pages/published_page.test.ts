import { changesPage } from './page_api'
import { blockPictures, blocksOf, headerPicture, type PublishedPage } from './published_page'

const page = (attributes: PublishedPage['attributes']): PublishedPage => ({ type: 'Page', id: '1', attributes })
const sizes = { small: '640.jpg', medium: '960.jpg', large: '2000.jpg' }
const withPicture = page({ header_image: { attributes: { variants: sizes } } })
const fullBleed = (background_image_url?: string) =>
  page({
    header_image: { attributes: { variants: sizes } },
    blocks: [{ type: 'SectionHeader', attributes: { mobile_full_bleed_enabled: true, background_image_url } }],
  })

test.each([
  { what: 'a small window', shown: withPicture, pixels: 320 * 2, picture: '640.jpg' },
  { what: 'a middle one', shown: withPicture, pixels: 360 * 2, picture: '960.jpg' },
  { what: 'a fine one', shown: withPicture, pixels: 390 * 3, picture: '2000.jpg' },
  { what: 'one larger than any picture', shown: withPicture, pixels: 1024 * 2, picture: '2000.jpg' },
  {
    what: 'a size that is missing',
    shown: page({ header_image: { attributes: {} } }),
    pixels: 640,
    picture: undefined,
  },
  { what: 'a first block that covers the top', shown: fullBleed('block.jpg'), pixels: 640, picture: 'block.jpg' },
  { what: 'such a block without a picture', shown: fullBleed(), pixels: 640, picture: undefined },
])('the picture above a page, with $what: $picture', ({ shown, pixels, picture }) => {
  expect(headerPicture(shown, pixels)).toBe(picture)
})

test('the pictures of a page load ahead, in the order of its blocks', () => {
  const blocks = [
    { type: 'Image', attributes: { src: 'a' } },
    { type: 'SectionHeader', attributes: { background_image_enabled: false, background_image_url: 'hidden' } },
    { type: 'SectionHeader', attributes: { background_image_enabled: true, background_image_url: 'b' } },
    { type: 'Grid', attributes: { items: [{ src: 'c' }, { title: 'No picture' }, null, { src: 'd' }] } },
    { type: 'Grid', attributes: {} },
    { type: 'Button', attributes: { src: 'e' } },
  ]
  expect(blockPictures(blocks)).toEqual(['a', 'b', 'c', 'd'])
})

test('a block that says nothing about itself harms no page', () => {
  const text = { type: 'Text', attributes: { to_html: 'Hello' } }
  const broken = page({ blocks: [null, { type: 'Text' }, text] as never })
  expect(headerPicture(broken, 640)).toBeUndefined()
  expect(blocksOf(broken)).toEqual([text])
})

test.each([
  { slug: 'about', version: 'published', reader: 'published', changes: true },
  { slug: 'about', version: 'draft', reader: 'published', changes: false },
  { slug: 'about', version: 'published', reader: 'draft', changes: true },
  { slug: 'about', version: 'draft', reader: 'draft', changes: true },
  { slug: 'other', version: 'draft', reader: 'draft', changes: false },
] as const)('a $version version of $slug concerns whoever reads "about" as $reader: $changes', (announced) => {
  const relationships = {
    slug: { data: { type: 'Slug', id: announced.slug } },
    version: { data: { type: 'Version', id: announced.version } },
  }
  const document = { data: { ...page({}), relationships } }
  expect(changesPage(document, 'about', announced.reader)).toBe(announced.changes)
})
