/*
 * Shows rows with each kind of leading picture, then menu rows, a shelf of facts, toggles and a
 * loading skeleton. Everything is fixed sample data except the toggles, which keep their choice in
 * their own component, so pressing them does not render the rows again.
 */
import {
  Badge,
  platformMargin,
  Row,
  RowGroup,
  RowGroupHeader,
  ScrollView,
  Shelf,
  ShelfItem,
  Skeleton,
  space,
  Text,
  ToggleGroup,
  useTheme,
} from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { samplePicture } from '../sample_picture'

/**
 * Has no effect when called; passing it or leaving it out is what separates the rows that can be
 * pressed from those that cannot.
 */
const press = () => {}

export function GalleryRows() {
  // The rows differ in one thing at a time: initials, a picture, a date or an icon at the front,
  // and a badge or children as extra content. The lunch title is long on purpose of its titleLines
  // of 1, which keeps it to a single line. The shelf item with two children is both plain and
  // multiline, as it holds more than a single text.
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(3) }}>
      <RowGroupHeader title="People" buttonText="See all" onPress={press} />
      <RowGroup style={{ gap: space(2) }}>
        <Row title="Jane Doe" subtitle="Leader" avatarText="JD" onPress={press} />
        <Row title="Walk in the hills" subtitle="Saturday, 9am" image={samplePicture} imageResize="cover" />
        <Row
          title="Lunch for everyone who would like to stay after the service"
          titleLines={1}
          subtitle="Great hall"
          graphic={{ month: 'Mar', day: 24 }}
          badge={<Badge theme="success">Open</Badge>}
          onPress={press}
        />
        <Row
          title="Choir"
          description="We meet every Thursday, and nobody needs to read music to join in."
          icon="general#person"
        >
          <Text footnote>12 members</Text>
        </Row>
      </RowGroup>

      <RowGroupHeader title="Menu" onTitlePress={press} />
      <RowGroup menu style={{ gap: space(2) }}>
        <Row menuItem title="Payment methods" icon="general#right-chevron" onPress={press} />
        <Row menuItem title="Giving history" description="Since 2019" icon="general#right-chevron" onPress={press} />
      </RowGroup>

      <Shelf>
        <ShelfItem label="When">Sunday, 12:30pm</ShelfItem>
        <ShelfItem label="Where">Great hall, main campus</ShelfItem>
        <ShelfItem label="Cost">Free</ShelfItem>
        <ShelfItem plain multiline>
          <Text>Two elements</Text>
          <Text footnote>without a marker</Text>
        </ShelfItem>
      </Shelf>

      <Toggles />
      <Loading />
    </ScrollView>
  )
}

/**
 * Shows a controlled group beside one without options, so the empty case is drawn as well.
 */
function Toggles() {
  const { buttonSuccess, buttonError } = useTheme()
  const [answer, setAnswer] = useState('Accept')
  // Builds an option afresh on each render, so selected always agrees with the answer. With the
  // answer "Accept", option('Decline', buttonError) is not selected, and its colour is passed only
  // as a property for the selected state.
  const option = (text: string, bgColor: string) => ({
    text,
    selected: text === answer,
    selectedProps: { bgColor },
    // Stores the label itself, so the labels must differ; pressing the option that is already
    // chosen changes nothing.
    onPress: () => setAnswer(text),
  })
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
      <ToggleGroup buttonType="minor" options={[option('Accept', buttonSuccess), option('Decline', buttonError)]} />
      <ToggleGroup buttonType="minor" />
    </View>
  )
}

/**
 * Copies the shape of real content so that little would jump when it arrives: a wide block, a
 * circle with two lines beside it, a reversed row and a paragraph. The percentages are shares of
 * the column next to the circle, so those two bars follow the screen width while the rest keeps
 * fixed sizes.
 */
function Loading() {
  return (
    <Skeleton>
      <Skeleton.Column gap={16}>
        <Skeleton.Rect height={120} borderRadius={8} />
        <Skeleton.Row gap={16}>
          <Skeleton.Circle size={56} />
          <Skeleton.Column flex={1}>
            <Skeleton.Rect width="50%" height={20} />
            <Skeleton.Rect width="30%" height={16} />
          </Skeleton.Column>
        </Skeleton.Row>
        <Skeleton.Row reverse>
          <Skeleton.Rect width={40} height={24} />
          <Skeleton.Rect width={80} height={24} />
        </Skeleton.Row>
        <Skeleton.Paragraph lines={3} />
      </Skeleton.Column>
    </Skeleton>
  )
}
