import { render } from '@testing-library/react-native'
import { BottomSheet } from '@/platform/windows/bottom_sheet'
import { BottomSheetMenu } from './bottom_sheet_menu'

test('a menu asks for its sheet once for each opening, and closes before it acts', async () => {
  const show = jest.spyOn(BottomSheet, 'showBottomSheetWithOptions').mockImplementation(() => {})
  const steps: string[] = []
  const menu = (isVisible: boolean, note: string) => (
    <BottomSheetMenu isVisible={isVisible} close={() => steps.push('close')}>
      <BottomSheetMenu.Option label="Keep" />
      {false}
      <BottomSheetMenu.Option label="Delete" destructive onPress={() => steps.push(`delete ${note}`)} />
    </BottomSheetMenu>
  )
  const { rerender } = await render(menu(true, 'old'))
  await rerender(menu(true, 'new'))
  expect(show.mock.calls).toEqual([[['Keep', 'Delete', 'Cancel'], undefined, undefined, 2, [1], expect.any(Function)]])

  show.mock.calls[0]?.[5](1)
  await rerender(menu(false, 'new'))
  await rerender(menu(true, 'new'))
  show.mock.calls[1]?.[5](2)
  expect(steps).toEqual(['close', 'delete new', 'close'])
})
