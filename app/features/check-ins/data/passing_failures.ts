import { isPassingFailure } from '@/core-services/requests/passing_failure'

/** What merely couldn't be read must not count as "none": a parent would get an empty form in place of the codes. */
export function throwPassingFailure(failure: unknown): void {
  if (failure && isPassingFailure(failure)) throw failure
}
