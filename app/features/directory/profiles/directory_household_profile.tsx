import { Heading, Image, space } from 'brindo'
import { useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { defaultNavigationOptions, hideNavBar } from '@/app-shell/header_options'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import type { Document } from '@/core-services/requests/json_api'
import { ofType, referencesOf } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { HeaderIconButton, ICON_SIZE } from '@/ui-foundation/headers/header_icon_button'
import { sortDirectoryProfileHouseholdMembers } from '@/ui-foundation/household_member_sorting'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useDirectoryHousehold } from '../directory_queries'
import { canEdit, type DirectoryPersonRecord, type Household, indexRecords } from '../directory_records'
import { DirectoryHouseholdProfilePerson } from './directory_household_profile_person'
import { OptInEditor } from './opt_in_editor'
import { DirectoryHouseholdProfileSkeleton, usePosterHeight } from './profile_skeletons'

export function DirectoryHouseholdProfile({ route }: ScreenProps<'DirectoryHouseholdProfile'>) {
  const householdId = route.params?.household_id ?? ''
  const editor = useSheet()
  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      <Loaded key={householdId} loading={<Loading />}>
        <HouseholdPage householdId={householdId} onEdit={editor.open} />
      </Loaded>
      <OptInEditor sheet={editor} />
    </>
  )
}

/** Without the poster and its back button, the stack's header leads back. */
function usePosterAsHeader(title = ''): void {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    navigation.setOptions({ title, ...hideNavBar })
    return () => navigation.setOptions(defaultNavigationOptions({ title: '', headerShown: true }))
  }, [navigation, title])
}

function Loading() {
  usePosterAsHeader()
  return <DirectoryHouseholdProfileSkeleton />
}

function HouseholdPage({ householdId, onEdit }: { householdId: string; onEdit: () => void }) {
  const posterHeight = usePosterHeight()
  const document = useDirectoryHousehold(householdId)
  const { name, avatar_url } = document.data.attributes
  usePosterAsHeader(name)

  const pencil = (
    <HeaderIconButton
      withAnimatedBackground
      accessibilityLabel="Edit"
      iconProps={{ name: 'general#pencil', size: ICON_SIZE - 8 }}
      onPress={() => onEdit()}
    />
  )
  return (
    <FixedHeaderView
      name={name}
      posterHeight={posterHeight}
      headerVisual={avatar_url ? <Image source={{ uri: avatar_url }} style={StyleSheet.absoluteFill} /> : undefined}
      headerRight={canEdit(document) ? pencil : undefined}
    >
      <Heading level={2}>{name}</Heading>
      <Members document={document} />
    </FixedHeaderView>
  )
}

function Members({ document }: { document: Document<Household> }) {
  const related = indexRecords(document.included ?? [])
  const { adults, children } = sortDirectoryProfileHouseholdMembers({
    currentId: PersonStore.personId,
    primaryId: referencesOf(document.data, 'primary_contact')[0]?.id,
    members: ofType<DirectoryPersonRecord>(document.included, 'DirectoryPerson'),
  })
  return Object.entries({ Adults: adults, Children: children })
    .filter(([, members]) => members.length > 0)
    .map(([heading, members]) => (
      <View key={heading} style={styles.group}>
        <Heading level={4}>{heading}</Heading>
        {members.map((person) => (
          <DirectoryHouseholdProfilePerson
            key={person.id}
            person={person}
            emails={related(person, 'emails')}
            phoneNumbers={related(person, 'phone_numbers')}
            addresses={related(person, 'addresses')}
          />
        ))}
      </View>
    ))
}

const styles = StyleSheet.create({
  group: { marginVertical: space(1.5), gap: space(2) },
})
