import { toTitleCase } from '@/core-services/requests/utilities'

/** "awaiting_response" reads "Awaiting Response". */
export const startCase = (key: string): string => toTitleCase(key.replaceAll('_', ' '))
