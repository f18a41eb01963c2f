import { useReadBehind } from '@/core-services/query-cache/reads'
import { lazyView } from '@/ui-foundation/lazy_view'
import { usesWebDonationForm } from '../rules/organization_rules'
import { givingOrg } from '../service/organization_hooks'
import type { PreloadedGivingWebView } from './preloaded_giving_webview_context'

// Most churches have no use for it, and it brings the gesture library along.
const PreloadedLayer = lazyView(
  async () => (await import('./preloaded_giving_webview')).PreloadedLayer,
  null,
  () => null,
)

export function GivingPreloader({ onChange }: { onChange: (layer: PreloadedGivingWebView | null) => void }) {
  const { data: org } = useReadBehind(givingOrg, { refetchOnMount: false })
  return usesWebDonationForm(org) && org?.attributes.accepting_donations ? <PreloadedLayer onChange={onChange} /> : null
}
