import { getColumnWidth, space } from 'brindo'
import { useWindowDimensions } from '@/platform/device/display'

/** Of a household's card in the grid of two columns. */
export function useCardMeasures() {
  const cardWidth = getColumnWidth({ containerWidth: useWindowDimensions().width, columns: 2 })
  return { cardWidth, photoSize: cardWidth - space(2) }
}
