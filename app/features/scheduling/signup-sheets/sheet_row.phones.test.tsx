import { render, screen } from '@testing-library/react-native'
import { namelessButtons } from '@/core-services/testing/talkback'
import { SheetRow } from './sheet_row'

test('a screen reader tells the positions of a day apart', async () => {
  const place = { position_name: 'Greeter', team_name: 'Welcome', display_times: '9am' }
  const order = { sort_date: null, group_key: null, sort_index: 1, opensGroup: false }
  const sheet = { id: '1', title: 'Sunday, January 3', conflicts: [], ...place, ...order }
  await render(<SheetRow sheet={sheet} isSelected={false} onToggle={() => {}} onShowInfo={() => {}} />)
  expect(namelessButtons(screen.container)).toEqual([])
})
