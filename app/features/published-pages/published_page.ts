import type { AnyAttributes, Resource } from '@/core-services/requests/json_api'

export interface PageBlock {
  type: string
  attributes: AnyAttributes
}

/** A picture of the service, in the sizes that it keeps. */
export type Picture = { attributes: { variants?: Record<string, string> } } | null | undefined

export type PublishedPage = Resource<{
  title?: string | null
  /** HTML, for pages without blocks. */
  content?: string | null
  blocks?: PageBlock[] | null
  header_image?: Picture
  /** Such a page only sends on to this address. */
  redirect_uri?: string | null
}>

export const PAGE_NOT_FOUND = 'PAGE_NOT_FOUND'
export const PAGE_FORBIDDEN = 'PAGE_FORBIDDEN'
export const PAGE_UNREACHABLE = 'PAGE_UNREACHABLE'

/** What a screen has to show: a page, or why there is none. */
export type PageValue = PublishedPage | typeof PAGE_NOT_FOUND | typeof PAGE_FORBIDDEN | typeof PAGE_UNREACHABLE

/** The smallest candidate that fills the target, else the last one. */
function bestFitWidth(target: number, candidates: readonly number[]): number | undefined {
  return [...candidates].sort((a, b) => a - b).find((width) => width >= target) ?? candidates.at(-1)
}

const headerImageSizes = new Map([
  [640, 'small'],
  [960, 'medium'],
  [2000, 'large'],
])

/** What the page consists of. A block that says nothing about itself is none. */
export const blocksOf = ({ attributes: { blocks } }: PublishedPage): PageBlock[] =>
  Array.isArray(blocks) ? blocks.filter((block) => block?.attributes) : []

/** The first block of such a page covers the top of the screen, behind the header's buttons. */
export const hasFullBleed = (page: PublishedPage): boolean =>
  Boolean(blocksOf(page)[0]?.attributes['mobile_full_bleed_enabled'])

/** The picture that fills the place of the header, if there is one, for a window that is so many pixels wide. */
export function headerPicture(page: PublishedPage, windowPixels: number): string | undefined {
  const { header_image } = page.attributes
  if (hasFullBleed(page)) return blocksOf(page)[0]?.attributes['background_image_url'] || undefined
  const size = headerImageSizes.get(bestFitWidth(windowPixels, [...headerImageSizes.keys()]) ?? 0) ?? ''
  return header_image?.attributes?.variants?.[size] || undefined
}

/** The pictures of the blocks, in order: those further down load while the first ones are looked at. */
export function blockPictures(blocks: readonly PageBlock[]): string[] {
  return blocks
    .flatMap(({ type, attributes }): (string | undefined)[] => {
      if (type === 'Image') return [attributes['src']]
      if (type === 'SectionHeader')
        return [attributes['background_image_enabled'] && attributes['background_image_url']]
      const { items } = attributes
      return type === 'Grid' && Array.isArray(items) ? items.map((item) => item?.src) : []
    })
    .filter((address) => typeof address === 'string' && address !== '') as string[]
}
