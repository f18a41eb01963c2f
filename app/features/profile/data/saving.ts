import { isPassingFailure } from '@/core-services/requests/passing_failure'

/** The person has been asked, and has said no. */
export class NotSent extends Error {}

/** Fails with the first failure, but only when all have ended: what was accepted has to be known by then. */
export async function allToTheirEnd(requests: Promise<unknown>[]): Promise<void> {
  const failed = (await Promise.allSettled(requests)).find((outcome) => outcome.status === 'rejected')
  if (failed) throw failed.reason
}

/** A record may have been created although the answer never came. Before a second try the service is asked. */
export class LostAnswers {
  private readonly lookUps = new Set<() => Promise<void>>()

  async create<Result>(request: Promise<Result>, lookUp: () => Promise<void>): Promise<Result> {
    try {
      return await request
    } catch (failure) {
      if (isPassingFailure(failure)) this.lookUps.add(lookUp)
      throw failure
    }
  }

  async lookUp(): Promise<void> {
    for (const lookUp of [...this.lookUps]) {
      await lookUp()
      this.lookUps.delete(lookUp)
    }
  }
}
