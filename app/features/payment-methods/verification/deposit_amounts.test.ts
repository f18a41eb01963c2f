import { convertACHTextToNumber, getMaskedValue, onInputChange } from './deposit_amounts'

test.each([
  ['3', '$0.3', 30],
  ['$0.05', '$0.05', 5],
  ['0', '$0.', 0],
  ['.', '$0.', 0],
  ['$0', '', 0],
  ['0.32', '$0.32', 32],
  ['0,45', '$0.45', 45],
  ['$0.,', '$0.', 0],
])('the text "%s" shows as "%s" and is sent as %i cents', (text, shown, cents) => {
  const held = onInputChange(text)
  expect([getMaskedValue(held), convertACHTextToNumber(held)]).toEqual([shown, cents])
})
