function reasonText(reason: unknown): string {
  if (reason instanceof Error) return reason.message
  return typeof reason === 'string' ? reason : 'Unknown error'
}

/** A token could not be read from the phone's storage or written to it. */
export class TokenStorageError extends Error {
  readonly reason: unknown

  constructor(operation: 'read' | 'write', reason: unknown, key?: string) {
    super(`Failed to ${operation} token${key ? ` for key ${key}` : ''}: ${reasonText(reason)}`)
    this.name = 'TokenStorageError'
    this.reason = reason
  }
}

export class TokenNotFoundError extends TokenStorageError {
  constructor(key: string | null | undefined, reason?: unknown) {
    super('read', reason, key ?? undefined)
    this.name = 'TokenNotFoundError'
  }
}

export class TokenInvalidDataError extends TokenStorageError {
  constructor(key?: string) {
    super('read', key ? 'Invalid token data' : 'Invalid token data in secure store', key)
    this.name = 'TokenInvalidDataError'
  }
}

export class GetTokenError extends TokenStorageError {
  constructor(cause: unknown, key?: string) {
    super('read', cause, key)
    this.name = 'GetTokenError'
  }
}

export class FailedToSaveRefreshTokenError extends TokenStorageError {
  constructor(cause: unknown, key?: string) {
    super('write', cause, key)
    this.name = 'FailedToSaveRefreshTokenError'
  }
}
