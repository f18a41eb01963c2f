import { translateMenuItemIconIdentifierToIconProps as iconFor } from './menu_icons'

test.each([
  ['home', { name: 'home' }, { name: 'home-o' }],
  ['bell', { name: 'bell', solid: true, thin: false }, { name: 'bell', solid: false, thin: true }],
  ['user-circle', { name: 'circle-user', solid: true, thin: false }, { name: 'circle-user', solid: false, thin: true }],
  ['constructor', { name: 'circle-question' }, { name: 'circle-question' }],
])('%s', (identifier, selected, outline) => {
  expect(iconFor(identifier, false)).toMatchObject(selected)
  expect(iconFor(identifier, true)).toMatchObject(outline)
})
