import { useMutation } from '@tanstack/react-query'
import { Haptic } from '../host/adapters'
import { showAlert } from '../host/host'
import { useApiClient } from '../service/requests/api_client'
import { useCurrentPersonCache } from './current_person'

export const MINIMUM_AGE = 13

/** The picker chooses a day of UTC; today is the day that the phone shows. */
export function calculateAge(birthdate: Date, today = new Date()): number {
  const months = today.getMonth() - birthdate.getUTCMonth()
  const hadBirthday = months > 0 || (months === 0 && today.getDate() >= birthdate.getUTCDate())
  return today.getFullYear() - birthdate.getUTCFullYear() - (hadBirthday ? 0 : 1)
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
