import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native'
import { Heading, Image, platformMargin, Row, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { Event } from './event_sample'
import { SampleNavigator } from './sample_navigator'
import { samplePicture } from './sample_picture'

export const EventListSample = () => <SampleNavigator screens={{ Events, Event }} />

const events = Array.from({ length: 30 }, (_, index) => `Walk number ${index + 1}`)

/** A long list under a poster. */
function Events() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { surface0 } = useTheme()
  const row = { backgroundColor: surface0, paddingHorizontal: platformMargin, paddingVertical: space(1) }
  return (
    <FixedHeaderView
      name="Walks in the hills"
      headerVisual={<Image source={{ uri: samplePicture }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      listItems={events}
      renderItem={({ item }) => (
        <View style={row}>
          <Row title={item} subtitle="Saturday, 9am" onPress={() => navigation.navigate('Event')} />
        </View>
      )}
      ListHeaderComponent={
        <View style={row}>
          <Heading level={1}>Walks in the hills</Heading>
        </View>
      }
    />
  )
}
