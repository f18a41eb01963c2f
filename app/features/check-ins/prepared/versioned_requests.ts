import { Request } from '@/core-services/signed-requests/request'

const options = { headers: { 'X-CVN-API-Version': '2018-08-01' } }

/** Prepared check-ins speak an older version of the service. */
export const versioned = {
  get: (path: string) => Request.get(path, options),
  getAll: async (path: string) => (await Request.getAll(path, undefined, options)).data,
}

export const versionedWrites = {
  post: (path: string, body: unknown) => Request.post(path, body, options),
}
