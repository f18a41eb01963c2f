import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { Page } from '../screen_parts'

export const PlanNotFound = ({ message = 'No plan details to show.' }: { message?: string | undefined }) => (
  <Page>
    <BlankState iconName="services-alt-o" message={message} />
  </Page>
)
