import { useId } from 'react'
import { Defs, LinearGradient, Path, Stop, Svg } from 'react-native-svg'

type LogoProps = { logoSize: number }

const tile = 'M4 0h8a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4V4a4 4 0 0 1 4-4z'
const dot = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`
const bar = (x: number, y: number, width: number, height: number) => `M${x} ${y}h${width}v${height}h${-width}z`

const groupsMark = [4.75, 11.25]
  .flatMap((at) => [dot(at, 4.75, 1.6), dot(at, 11.25, 1.6), bar(6.35, at - 0.5, 3.3, 1), bar(at - 0.5, 6.35, 1, 3.3)])
  .join('')
const servicesMark = [4.75, 8, 11.25].flatMap((y) => [dot(4.25, y, 1), bar(6.5, y - 0.75, 6.25, 1.5)]).join('')

function Logo({
  logoSize,
  mark,
  colors,
  x,
}: LogoProps & { mark: string; colors: [string, string]; x: [number, number] }) {
  // In a browser all drawings share their ids, and that of a hidden screen paints nothing.
  const id = useId()
  return (
    <Svg width={logoSize} height={logoSize} viewBox="0 0 16 16">
      <Defs>
        <LinearGradient id={id} gradientUnits="userSpaceOnUse" x1={x[0]} y1={5.6338} x2={x[1]} y2={16.9014}>
          <Stop offset={0} stopColor={colors[0]} />
          <Stop offset={1} stopColor={colors[1]} />
        </LinearGradient>
      </Defs>
      <Path d={tile + mark} fillRule="evenodd" fill={`url(#${id})`} />
    </Svg>
  )
}

const GroupsLogo = (props: LogoProps) => (
  <Logo {...props} mark={groupsMark} colors={['#FF962D', '#FC7638']} x={[-5.6338, 5.6338]} />
)

const ServicesIcon = (props: LogoProps) => (
  <Logo {...props} mark={servicesMark} colors={['#6BB23D', '#659630']} x={[-5.51759, 5.75001]} />
)

export const productLogos = new Map([
  ['Groups', GroupsLogo],
  ['groups', GroupsLogo],
  ['Didivizo', ServicesIcon],
  ['services', ServicesIcon],
])
