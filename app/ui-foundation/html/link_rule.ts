import { openURL, proposeVisit } from '@/core-services/app-state/visit_port'

type Attributes = Record<string, string>

const shouldOpenUrlInBrowser = ({ target }: Attributes) => target === '_blank'

const shouldOpenUrlInApp = (attributes: Attributes, openLinksInApp: boolean) =>
  openLinksInApp || !shouldOpenUrlInBrowser(attributes)

export function followLink(address: string, attributes: Attributes, openLinksInApp = false): void {
  if (shouldOpenUrlInApp(attributes, openLinksInApp)) proposeVisit(address, { actionType: 'push' })
  else openURL(address)
}
