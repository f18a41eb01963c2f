import { GroupContextProvider } from '../data/group_context_provider'
import { FullGroupMembers } from './full_group_members'

// Until the member view of a group takes this route, and shows the members as one of its tabs.
export const MembersScreen = () => (
  <GroupContextProvider>
    <FullGroupMembers />
  </GroupContextProvider>
)
