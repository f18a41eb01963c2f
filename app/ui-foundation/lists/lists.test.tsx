import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet, Text } from 'react-native'
import { ListItem, ListSegment } from './list_segment'
import { OptionListItem } from './option_list_item'

test('the rows of a segment take its variant, and are links where they can be pressed', async () => {
  const press = jest.fn()
  await render(
    <ListSegment variant="card" heading="Giving">
      <ListItem onPress={press}>
        <ListItem.Content>
          <Text>History</Text>
        </ListItem.Content>
      </ListItem>
      <ListItem>
        <ListItem.Content>
          <Text>Total</Text>
        </ListItem.Content>
      </ListItem>
    </ListSegment>,
  )
  await fireEvent.press(screen.getByRole('link'))
  await fireEvent.press(screen.getByText('Total'))
  expect(press).toHaveBeenCalledTimes(1)
  expect(StyleSheet.flatten(screen.getByText('Total').parent?.props.style)).toMatchObject({ marginRight: -16 })
})

test('an option is announced with its state, and hands over what it stands for', async () => {
  const choose = jest.fn()
  const card = { id: '7' }
  await render(
    <>
      <OptionListItem name="Visa" selected unverified onPress={choose} onPressItem={card} accessibilityRole="radio" />
      <OptionListItem name="Cash" onPress={choose} />
      <OptionListItem name="Closed" onPress={choose} disabled />
    </>,
  )
  expect(screen.getByRole('radio', { name: 'Visa' })).toBeChecked()
  expect(screen.getByRole('checkbox', { name: 'Cash' })).not.toBeChecked()
  expect(screen.getAllByTestId('checkmark')).toHaveLength(1)

  expect(screen.getByText('Closed')).toBeOnTheScreen()
  expect(screen.queryByRole('checkbox', { name: 'Closed' })).toBeNull()

  for (const name of ['Visa', 'Cash']) await fireEvent.press(screen.getByText(name))
  expect(choose.mock.calls).toEqual([
    [card, true],
    [undefined, false],
  ])
})
