import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native'
import { Button, platformMargin, ScrollView, space } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateCard } from '@/ui-foundation/empty-states/blank_state_card'
import { NotFound, NotFoundWithHeader } from '@/ui-foundation/empty-states/not_found'
import { SampleNavigator } from '../sample_navigator'
import { SignedIn } from '../signed_in'

/** What stands where there is nothing to show. */
export const GalleryBlank = () => (
  <SignedIn>
    <SampleNavigator screens={{ PageNotFound: Blank, Event: MissingEvent }} screenOptions={{ headerShown: true }} />
  </SignedIn>
)

const MissingEvent = () => <NotFoundWithHeader type="event" identifier="x&bcc=a@b.example" />

function Blank() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const [isExplored, setIsExplored] = useState(false)
  return (
    <ScrollView contentContainerStyle={{ gap: space(3), paddingBottom: space(3) }}>
      <NotFound type="event" identifier={42} />
      <View style={{ padding: platformMargin, gap: space(2) }}>
        <BlankStateCard text="Groups you join will appear here" />
        <BlankStateCard
          text={isExplored ? 'Explored.' : 'Groups you join will appear here for easy access'}
          exploreButtonText="Explore groups"
          onPressExploreButton={() => setIsExplored(true)}
        />
      </View>
      <BlankState iconName="general#calendar" message="There are no upcoming events.">
        <Button minor secondary text="A missing event" onPress={() => navigation.navigate('Event')} />
      </BlankState>
      <BlankState iconName="sparkles" iconType="FontAwesome6Pro" message="You’re all caught up!" />
    </ScrollView>
  )
}
