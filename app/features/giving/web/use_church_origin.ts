import { buildOrganizationOriginForCurrentEnvironment } from '@/app-shell/addresses/church_site'
import { usePersonStore } from '@/core-services/session/person_store_hooks'

export const useChurchOrigin = (): string | null =>
  usePersonStore('orgSubdomain') ? buildOrganizationOriginForCurrentEnvironment() : null
