import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { AnsweredError } from '@/core-services/requests/response_error'

export const SOMETHING_WENT_WRONG = 'Something went wrong. Please try again.'

/** Named as a parameter, the field has lost its dot on the way. */
const MISSING_LOCATION = /Pre checks[. ]location must be present\./

/** The same words whether the service refused a request or never answered. */
export async function failureMessage(failure: unknown): Promise<string> {
  const errorText = failure instanceof AnsweredError ? await failure.errors() : ''
  return MISSING_LOCATION.test(errorText) ? 'Please reselect your location to proceed.' : SOMETHING_WENT_WRONG
}

export const alertCheckInFailure = async (failure: unknown) => alertOops(await failureMessage(failure), failure)
