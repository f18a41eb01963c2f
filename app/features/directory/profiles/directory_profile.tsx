import { Button, maxHeaderFontSizeMultiplier, platformMargin, ScrollView, useTheme } from 'brindo'
import { useLayoutEffect } from 'react'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ofType } from '@/core-services/requests/json_api'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useDirectoryPerson } from '../directory_queries'
import { canEdit, type Household } from '../directory_records'
import { DirectoryListHouseholdItem } from './directory_list_household_item'
import { IndividualProfileView } from './individual_profile_view'
import { OptInEditor } from './opt_in_editor'
import { DirectoryIndividualProfileSkeleton } from './profile_skeletons'

export function DirectoryProfile({ route }: ScreenProps<'DirectoryProfile'>) {
  const personId = route.params?.person_id ?? ''
  const editor = useSheet()
  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      <Loaded key={personId} loading={<DirectoryIndividualProfileSkeleton />}>
        <PersonPage personId={personId} onEdit={editor.open} />
      </Loaded>
      <OptInEditor sheet={editor} />
    </>
  )
}

function PersonPage({ personId, onEdit }: { personId: string; onEdit: () => void }) {
  const navigation = useNavigation()
  const { surface0 } = useTheme()
  const document = useDirectoryPerson(personId)

  useLayoutEffect(() => {
    navigation.setOptions({
      title: document.data.attributes.name,
      headerRight: () => canEdit(document) && <EditButton onPress={() => onEdit()} />,
    })
    return () => navigation.setOptions({ title: '', headerRight: () => null })
  }, [navigation, document, onEdit])

  const households = ofType<Household>(document.included, 'DirectoryHousehold').filter(({ id }) => id)
  const people = [document.data, ...ofType(document.included, 'DirectoryPerson')]
  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={{ padding: platformMargin }}>
      <IndividualProfileView personData={document} />
      {households.map((household) => (
        <DirectoryListHouseholdItem
          key={household.id}
          household={household}
          people={people}
          keepsRoomForPhoto={households.some(({ attributes }) => attributes.avatar_url)}
        />
      ))}
    </ScrollView>
  )
}

const EditButton = ({ onPress }: { onPress: () => void }) => (
  <Button
    plain
    text="Edit"
    accessibilityLabel="Edit Profile"
    maxFontSizeMultiplier={maxHeaderFontSizeMultiplier}
    textStyle={{ color: 'white', fontWeight: '600' }}
    hitSlop={12}
    onPress={onPress}
  />
)
