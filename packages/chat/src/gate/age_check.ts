import { useMutation } from '@tanstack/react-query'
import { phoneDay } from 'datetime-fmt/phone_day'
import { Haptic } from '../host/adapters'
import { showAlert } from '../host/host'
import { retryFailedReads } from '../service/cache/failed_reads'
import { useApiClient } from '../service/requests/api_client'
import { useCurrentPersonCache } from './current_person'

export const MINIMUM_AGE = 13

/** Today by the phone, in the picker's terms: as a day of UTC. */
export const today = (): Date => new Date(phoneDay())

export function calculateAge(birthdate: Date, day = today()): number {
  const months = day.getUTCMonth() - birthdate.getUTCMonth()
  const hadBirthday = months > 0 || (months === 0 && day.getUTCDate() >= birthdate.getUTCDate())
  return day.getUTCFullYear() - birthdate.getUTCFullYear() - (hadBirthday ? 0 : 1)
}

export function useSubmitAgeCheck() {
  const apiClient = useApiClient()
  const person = useCurrentPersonCache()
  const { mutateAsync, ...mutation } = useMutation({
    mutationKey: ['submitAgeCheck'],
    mutationFn: (birthdate: Date) =>
      apiClient.people.post<{ status: string }>({
        url: '/me/age_checks',
        data: {
          fields: { AgeCheck: 'stated_date,status' },
          data: { type: 'AgeCheck', attributes: { stated_date: birthdate.toISOString() } },
        },
      }),
    onSuccess: ({ data }) => {
      person.invalidate()
      if (data.status !== 'passed') return
      // A refusal of what was read before says nothing any more.
      retryFailedReads()
      Haptic.notificationSuccess()
      showAlert('Profile updated', 'Your birthdate has been updated.')
    },
    onError: () => {
      Haptic.notificationError()
      showAlert('Oops', 'We were unable to update your birthdate. Please try again.')
    },
  })
  return { ...mutation, submitAgeCheck: mutateAsync }
}
