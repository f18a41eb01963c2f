import { getRandomInt, platformMargin, Skeleton, space, useTheme } from 'brindo'
import { useWindowDimensions } from '@/platform/device/display'

/** Shares of the usable width, in percent. */
const shortBars = (count: number) => Array.from({ length: count }, () => getRandomInt(10, 50))

function Bars({ shares, top = platformMargin }: { shares: number[]; top?: number }) {
  const { legacySurface0 } = useTheme()
  const usableWidth = useWindowDimensions().width - 2 * platformMargin
  return (
    <Skeleton style={{ flexGrow: 1, backgroundColor: legacySurface0 }}>
      <Skeleton.Column gap={space(3)} paddingTop={top} paddingHorizontal={platformMargin}>
        {shares.map((share, place) => (
          <Skeleton.Rect key={place} height={32} width={(usableWidth * share) / 100} />
        ))}
      </Skeleton.Column>
    </Skeleton>
  )
}

export const ListLoading = () => <Bars shares={shortBars(3)} />
export const DetailLoading = () => <Bars shares={shortBars(4)} />
export const OptionsLoading = () => <Bars shares={[...shortBars(2), 100, 80]} top={45} />
