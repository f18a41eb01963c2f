interface ChatSource {
  sourceAppName?: string | undefined
  sourceType?: string | undefined
  sourceId?: string | number | undefined
}

/** "Groups-Group-7": how the chat names what its conversations belong to. Empty when a piece is missing. */
export const getChatGroupGraphId = ({ sourceAppName, sourceType, sourceId }: ChatSource): string =>
  sourceAppName && sourceType && sourceId ? `${sourceAppName}-${sourceType}-${sourceId}` : ''

export function destructureChatGroupGraphId(id: string | null | undefined) {
  const [sourceAppName, sourceType, sourceId] = id ? id.split('-') : []
  return { sourceAppName, sourceType, sourceId }
}
