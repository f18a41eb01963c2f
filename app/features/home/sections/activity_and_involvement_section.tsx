import { Text } from 'brindo'
import { Suspense } from 'react'
import { BUILT_IN_PAGES, useBuiltInPageIsPublished } from '@/app-shell/built_in_pages'
import { useNavigation } from '@/core-services/app-state/routes'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import { MyGroupsSection } from './my_groups_section'
import { MyKirkwaySectionSkeleton } from './section_skeleton'
import { useHasSermonNotes } from './use_has_sermon_notes'

/** The person's ways into the areas that the church uses. */
export function ActivityAndInvolvementSection() {
  const groups = useBuiltInPageIsPublished(BUILT_IN_PAGES.groups)
  const giving = useBuiltInPageIsPublished(BUILT_IN_PAGES.giving)
  const registrations = useBuiltInPageIsPublished(BUILT_IN_PAGES.registrations)
  const notes = useHasSermonNotes()
  if (!(groups || giving || registrations || notes)) return null
  const links = [giving, registrations, notes].filter(Boolean).length
  // What is read above starts with the page, and doesn't wait for the groups.
  return (
    <Suspense fallback={<MyKirkwaySectionSkeleton height={209 + 48 * links} />}>
      <ListSegment variant="card" heading="Activity and involvement">
        {groups && <MyGroupsSection />}
        {giving && <AreaLink icon="giving-o" text="My giving" route="MyGiving" />}
        {registrations && (
          <AreaLink icon="registrations-history-o" text="My registrations" route="RegistrationsProfile" />
        )}
        {notes && <AreaLink icon="signups-o" text="My notes" route="MyNotes" />}
      </ListSegment>
    </Suspense>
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
