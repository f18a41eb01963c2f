/*
 * Shows the header that stays fixed in its two uses, over a list of data and over plain children.
 * The two screens form a small navigator: a row of the list opens the event, and the button there
 * goes back. Both share one poster.
 */
import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native'
import { Button, Heading, Image, platformMargin, Row, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { FixedHeaderView } from '../../ui-foundation/headers/fixed_header_view'
import { ShareButton } from '../../ui-foundation/headers/share_button'
import { SampleNavigator } from './sample_navigator'
import { samplePicture } from './sample_picture'

/**
 * The names of the functions become the names of the routes, so renaming Event also means changing
 * the navigate call in the list.
 */
export const SampleEvent = () => <SampleNavigator screens={{ Events, Event }} />

/**
 * Created once for both screens. It fills its parent by absolute position and has no size of its
 * own, so the header has to provide one.
 */
const poster = <Image source={{ uri: samplePicture }} resizeMode="cover" style={StyleSheet.absoluteFill} />

/**
 * The index starts at 0 and the label at 1, so the list runs from "Walk number 1" to "Walk number
 * 30".
 */
const events = Array.from({ length: 30 }, (_, index) => `Walk number ${index + 1}`)

/** A long list under a poster; the first screen, so without a way back. */
function Events() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { surface0 } = useTheme()
  // Used for the list header and for the items, so their edges line up.
  const row = { backgroundColor: surface0, paddingHorizontal: platformMargin, paddingVertical: space(1) }
  return (
    <FixedHeaderView
      name="Walks in the hills"
      headerVisual={poster}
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

/**
 * Its name is much longer than the heading in the content, which shows how the header copes with a
 * title that may not fit. The repeated paragraphs make the page long enough to scroll, and the
 * index can serve as their key because they are never reordered.
 */
function Event() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  return (
    <FixedHeaderView
      name="A walk in the hills for everyone who likes to get up early"
      headerVisual={poster}
      headerRight={<ShareButton title="A walk in the hills" message="" url="https://grace.kirkway.com/events/42" />}
      contentContainerStyle={{ paddingBottom: 50 }}
    >
      <Heading level={1}>A walk in the hills</Heading>
      {Array.from({ length: 12 }, (_, index) => (
        <Text key={index} style={{ marginTop: space(2) }}>
          We meet at nine behind the church and walk to the chapel on the hill. Bring water and good shoes.
        </Text>
      ))}
      <Button text="All walks" onPress={() => navigation.goBack()} />
    </FixedHeaderView>
  )
}
