import type { Document, Resource } from '@/core-services/requests/json_api'
import type { RequestOptions } from '@/core-services/requests/send'
import { Request } from '@/core-services/signed-requests/request'
import { publicGroupUrl } from './addresses'
import type { Group } from './records'

export const withGroupsVersion = (options?: RequestOptions): RequestOptions => ({
  headers: { 'X-CVN-API-Version': '2018-08-01' },
  ...options,
})

export const groupsRequest = (path: string, options?: RequestOptions) => Request.get(path, withGroupsVersion(options))

export const groupsRequestAll = (
  path: string,
  callback?: (document: Document<Resource[]>) => void,
  options?: RequestOptions,
) => Request.getAll(path, callback, withGroupsVersion(options))

export const groupsRequestPost = (path: string, body?: unknown, options?: RequestOptions) =>
  Request.post(path, body, withGroupsVersion(options))

export const groupsRequestPatch = (path: string, body?: unknown, options?: RequestOptions) =>
  Request.patch(path, body, withGroupsVersion(options))

export const groupsRequestDelete = (path: string, options?: RequestOptions) =>
  Request.delete(path, withGroupsVersion(options))

export const fetchGroupById = (groupId: string | undefined): Promise<Document<Group>> =>
  groupsRequest(`${publicGroupUrl(groupId)}?fields[Group]=name`)

/** Where a file or link of a group can be opened. */
export async function fetchResourceLink({ links }: Pick<Resource, 'links'>): Promise<string> {
  if (!links?.['self']) throw new Error('The resource has no address')
  const { type, file_download_url, link_url } = (await groupsRequest(links['self'])).data?.attributes ?? {}
  const address = type === 'FileResource' ? file_download_url : type === 'LinkResource' && link_url
  if (!address) throw new Error(`A resource of the type ${type} can't be opened`)
  return address
}
