import { Text } from 'brindo'
import { BUILT_IN_PAGES, useBuiltInPageIsPublished } from '@/app-shell/built_in_pages'
import { useNavigation } from '@/core-services/app-state/routes'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import { LateSection } from './late_section'
import { MyGroupsSection } from './my_groups_section'

/** The person's ways into the areas that the church uses. */
export function ActivityAndInvolvementSection({ notes }: { notes: boolean | undefined }) {
  const groups = useBuiltInPageIsPublished(BUILT_IN_PAGES.groups)
  const giving = useBuiltInPageIsPublished(BUILT_IN_PAGES.giving)
  const registrations = useBuiltInPageIsPublished(BUILT_IN_PAGES.registrations)
  if (!(groups || giving || registrations || notes)) return null
  return (
    <ListSegment variant="card" heading="Activity and involvement">
      {groups && (
        <LateSection name="groups" usualHeight={139}>
          <MyGroupsSection />
        </LateSection>
      )}
      {giving && <AreaLink icon="giving-o" text="My giving" route="MyGiving" />}
      {registrations && (
        <AreaLink icon="registrations-history-o" text="My registrations" route="RegistrationsProfile" />
      )}
      {notes && <AreaLink icon="signups-o" text="My notes" route="MyNotes" />}
    </ListSegment>
  )
}

interface AreaLinkProps {
  icon: string
  text: string
  route: 'MyGiving' | 'RegistrationsProfile' | 'MyNotes'
}

function AreaLink({ icon, text, route }: AreaLinkProps) {
  const navigation = useNavigation()
  return (
    <ListItem onPress={() => navigation.navigate(route)}>
      <ListItem.Icon name={icon} />
      <ListItem.Content>
        <Text>{text}</Text>
        <ListItem.PlatformDisclosure />
      </ListItem.Content>
    </ListItem>
  )
}
