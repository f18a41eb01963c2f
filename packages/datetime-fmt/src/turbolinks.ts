import { date } from './date.ts'
import { datetime } from './datetime.ts'
import { time } from './time.ts'

const KIND_ATTRIBUTE = 'data-kirkway-datetime-fmt'
const ARGUMENTS_ATTRIBUTE = 'data-kirkway-datetime-fmt-args'

const formatters = new Map(Object.entries({ date, time, datetime }))

/** Formats the dates of web pages, whose elements name the kind and the arguments in data attributes. */
export const turbolinks = { formatNodeFromDataAttributesApi, formatEveryNodeFromDataAttributesApi, start }

function formatNodeFromDataAttributesApi(node: Element) {
  const format = formatters.get(node.getAttribute(KIND_ATTRIBUTE) ?? '')
  if (!format) return
  // As text, not as markup: the arguments come from the page and can reach the result.
  node.textContent = format(...JSON.parse(node.getAttribute(ARGUMENTS_ATTRIBUTE) ?? ''))
}

function formatEveryNodeFromDataAttributesApi() {
  for (const node of document.querySelectorAll(`[${KIND_ATTRIBUTE}]`)) formatNodeFromDataAttributesApi(node)
}

function start() {
  document.addEventListener('turbolinks:load', formatEveryNodeFromDataAttributesApi)
  return () => document.removeEventListener('turbolinks:load', formatEveryNodeFromDataAttributesApi)
}
