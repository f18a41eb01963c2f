export type ApiArea = 'chat' | 'groups' | 'services' | 'people'

export interface RequestData {
  /** By record type: the attributes that the answer is to hold. */
  fields?: Record<string, readonly string[] | string> | undefined
  include?: readonly string[] | undefined
  where?: Record<string, unknown> | undefined
  /** Of a write: its record. */
  data?: { type: string; id?: string; attributes: Record<string, unknown> } | undefined
  [parameter: string]: unknown
}

/** One shape for every read and write. */
export interface RequestArgs {
  /** A path below the area's root. */
  url: string
  data?: RequestData | undefined
  headers?: Record<string, string> | undefined
  /** "chat" unless given. */
  app?: ApiArea | undefined
  /** Only keeps cache entries apart. */
  reply_root_id?: string | undefined
}

/** The path comes first: a key of it alone matches all its entries. */
export const getRequestQueryKey = ({ url, data, headers, app = 'chat', reply_root_id }: RequestArgs) =>
  [url, data, headers, app, reply_root_id] as const

export type RequestQueryKey = ReturnType<typeof getRequestQueryKey>

/** What a write sends beside its record, so that its answer has the shape of that read's. */
export function transformGetToPost<Args extends RequestArgs>(args: Args) {
  const joined = Object.entries(args.data?.fields ?? {}).map(
    ([type, names]) => [type, [names].flat().join(',')] as const,
  )
  return { ...args, data: { fields: Object.fromEntries(joined), include: args.data?.include } }
}
