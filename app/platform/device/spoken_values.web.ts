// The toolkit's browser version drops `accessibilityValue`, and with it what a name of its own has hidden of a row.
// Browsers tell it as the description. This runs before the toolkit has collected the properties that it hands on.

type Properties = Record<string, unknown>

const handedOn: { accessibilityProps: Record<string, true> } = require('react-native-web/dist/modules/forwardedProps')
const elements: {
  default: (element: unknown, properties?: Properties, options?: unknown) => Properties
} = require('react-native-web/dist/modules/createDOMProps')

handedOn.accessibilityProps.accessibilityValue = true
const attributesOf = elements.default
elements.default = (element, { accessibilityValue, ...properties } = {}, options) => {
  const { text } = (accessibilityValue ?? {}) as { text?: string }
  return { ...attributesOf(element, properties, options), ...(text && { 'aria-description': text }) }
}

export {}
