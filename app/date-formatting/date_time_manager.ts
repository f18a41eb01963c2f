import { PersonStore } from '@/core-services/session/person_store'
import { OrganizationFormats } from './organization_formats'

export const DateTimeManager = new OrganizationFormats(() => PersonStore.organization)
