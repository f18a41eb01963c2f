// biome-ignore lint/suspicious/noExplicitAny: attributes differ from area to area; whoever knows them names their type
export type AnyAttributes = Record<string, any>

export interface Reference {
  type: string
  id: string
}

export interface Relationship {
  data?: Reference | Reference[] | null
  links?: Record<string, string>
}

/** One record of the service. */
export interface Resource<Attributes = AnyAttributes> extends Reference {
  attributes: Attributes
  relationships?: Record<string, Relationship>
  links?: Record<string, string>
}

/** An answer of the service: one record or a page of a list. */
export interface Document<Data = Resource> {
  data: Data
  included?: Resource[]
  links?: Record<string, string>
  meta?: AnyAttributes
}

export const isMap = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
