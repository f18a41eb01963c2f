/*
 * Shows list segments in their variants, with rows that can be pressed, rows that cannot, and two
 * kinds of single choice. The picture size is held by the screen itself, while the payment method
 * and its modal live in a component of their own, so a change there does not render the segments
 * again. The rows inside the card segments come from one small helper.
 */
import { Button, Icon, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'

/**
 * Gives a row an onPress without an effect, so it can be compared with the row "Only to be read",
 * which has none.
 */
const press = () => {}

export function GalleryLists() {
  const { legacySurface0 } = useTheme()
  // One value holds the choice, and each row compares its own size with it, so exactly one row is
  // checked: pressing "Small" unchecks "Large" in the same render.
  const [look, setLook] = useState('Large')
  return (
    <ScrollView style={{ backgroundColor: legacySurface0 }}>
      <ListSegment heading="Pictures">
        {['Large', 'Small'].map((size) => (
          <ListItem
            key={size}
            accessibilityRole="radio"
            accessibilityState={{ checked: size === look }}
            onPress={() => setLook(size)}
          >
            <ListItem.Icon name="general#person" />
            <ListItem.Content>
              <Text>{size}</Text>
              <ListItem.SelectedIcon selected={size === look} />
            </ListItem.Content>
          </ListItem>
        ))}
      </ListSegment>

      <ListSegment variant="no-surface" heading="My giving">
        <ListItem onPress={press}>
          <ListItem.Icon name="general#clock" />
          <ListItem.Content>
            <Text>Giving history</Text>
            <ListItem.PlatformDisclosure />
          </ListItem.Content>
        </ListItem>
        <ListItem>
          <ListItem.Content>
            <Text>Only to be read</Text>
          </ListItem.Content>
        </ListItem>
      </ListSegment>

      <View style={{ padding: platformMargin }}>
        <ListSegment
          variant="card-top"
          heading="One card"
          renderHeadingRight={() => <Button minor secondary text="Edit" onPress={press} />}
        >
          <Rows texts={['of three segments', 'with two rows above']} />
        </ListSegment>
        <ListSegment variant="card-middle">
          <Rows texts={['one between']} />
        </ListSegment>
        <ListSegment variant="card-bottom">
          <Rows texts={['and one below']} />
        </ListSegment>
        <ListSegment variant="card">
          <Rows texts={['A card of its own']} />
        </ListSegment>
      </View>
      <OptionPicker />
    </ScrollView>
  )
}

/**
 * The text is also the React key, so the texts of one call must differ from each other. The array
 * is returned without a wrapper, which makes the rows direct output of the segment around them.
 */
const Rows = ({ texts }: { texts: string[] }) =>
  texts.map((text) => (
    <ListItem key={text} onPress={press}>
      <ListItem.Content>
        <Text>{text}</Text>
        <ListItem.PlatformDisclosure />
      </ListItem.Content>
    </ListItem>
  ))

/**
 * The name is label, key and chosen value at once, so two methods with the same name would both
 * look selected. Fields left out here, such as the description of "Cash", are simply not passed on
 * by the spread.
 */
const methods = [
  { name: 'Visa ending in 4242', description: 'Expires 12/2028' },
  { name: 'First Bank of the Valley ending in 6789', unverified: true },
  { name: 'Cash' },
]

function OptionPicker() {
  const { text3 } = useTheme()
  const [isOpen, setIsOpen] = useState(false)
  // Starts with the first method, "Visa ending in 4242". With an empty list the optional access
  // gives undefined, and no row would be selected.
  const [chosen, setChosen] = useState(methods[0]?.name)
  // Built once per render and used twice, on the page and in the modal, so a choice made in one
  // place shows in both. The state setter is passed as onPress itself and therefore depends on the
  // item calling it with the name given as onPressItem. Choosing leaves isOpen alone, so the modal
  // stays open.
  const options = methods.map((method) => (
    <OptionListItem
      {...method}
      key={method.name}
      accessibilityRole="radio"
      selected={method.name === chosen}
      onPressItem={method.name}
      onPress={setChosen}
    />
  ))
  return (
    <>
      {options}
      <OptionListItem name="Closed account" disabled />
      <OptionListItem
        menu
        name="More"
        icon={<Icon name="general#plus" size={16} style={{ color: text3 }} />}
        onPress={() => setIsOpen(true)}
      />
      <Modal visible={isOpen} onClose={() => setIsOpen(false)}>
        <OptionSelectModal
          title="Payment method"
          closeModalHandler={() => setIsOpen(false)}
          contentRenderer={() => <ScrollView contentContainerStyle={{ paddingTop: space(1) }}>{options}</ScrollView>}
        />
      </Modal>
    </>
  )
}
