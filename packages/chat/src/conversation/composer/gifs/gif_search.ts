import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useChatContext } from '../../../host/chat_context'
import { chatHost } from '../../../host/host'
import type { GiphyAttachmentInput } from '../../../messages/attachments_for_create'
import { withQuery } from '../../../service/requests/query_string'

type FoundGif = { id: string; title: string; url: string; images: GiphyAttachmentInput['giphy'] }

const denormalizeGiphys = (term: string, found: FoundGif[]): GiphyAttachmentInput[] =>
  found.map(({ id, title, url, images }) => ({
    type: 'giphy',
    id,
    title: term,
    original_giphy_title: title,
    title_link: url,
    thumb_url: images.fixed_width.url,
    giphy: {
      original: images.original,
      fixed_height: images.fixed_height,
      fixed_height_still: images.fixed_height_still,
      fixed_height_downsampled: images.fixed_height_downsampled,
      fixed_width: images.fixed_width,
      fixed_width_still: images.fixed_width_still,
      fixed_width_downsampled: images.fixed_width_downsampled,
    },
  }))

/** A search that fails has found nothing. The steps go round. */
export function useGiphy(term = '') {
  const { giphyApiKey = '', session } = useChatContext()
  const { data: results = [], isLoading } = useQuery({
    queryKey: ['gif-search', term],
    queryFn: async () => {
      const { gifOrigin, send } = chatHost()
      const query = Object.entries({ api_key: giphyApiKey, q: term, limit: '20', rating: 'pg' })
      const response = await send(withQuery(`${gifOrigin(session.env)}/v1/gifs/search`, query), {})
      return denormalizeGiphys(term, ((await response.json()) as { data: FoundGif[] }).data)
    },
    enabled: Boolean(giphyApiKey && term),
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
  })
  const [resultIndex, setResultIndex] = useState(0)
  const step = (by: number) => () => setResultIndex((index) => (index + by + results.length) % results.length)
  return {
    isSearching: isLoading,
    result: results[resultIndex],
    resultIndex,
    nextResult: step(1),
    prevResult: step(-1),
  }
}
