// Without the gesture and animation libraries, which would be a megabyte for the home to load.
import {
  type CSSProperties,
  type PointerEvent,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react'
import { View } from 'react-native'
import type { SwipeRowHandle, SwipeRowProps } from './swipe_row_props'
import { draggedOffset, restingOffset, type SwipeLimits } from './swipe_rules'

export type { SwipeRowHandle, SwipeRowProps }

const slack = 10
const springTime = 150

interface Touch {
  pointerId: number
  x: number
  from: number
  isDrag: boolean
}

/** A row that slides aside and shows actions, by finger or mouse. A tap on the open row closes it. */
export function SwipeRow({ ref, leftActions, rightActions, backStyle, faceStyle, children, ...props }: SwipeRowProps) {
  const left = useRef<HTMLDivElement>(null)
  const right = useRef<HTMLDivElement>(null)
  const touch = useRef<Touch>(undefined)
  const endedInDrag = useRef(false)
  const [place, setPlace] = useState({ offset: 0, is: 'resting' as 'resting' | 'dragged' | 'springing' })

  const limits = (): SwipeLimits => ({
    ...props,
    left: left.current?.offsetWidth ?? 0,
    right: right.current?.offsetWidth ?? 0,
  })
  const springTo = (offset: number) => {
    touch.current = undefined
    setPlace({ offset, is: 'springing' })
    props.onRelease?.()
  }
  useImperativeHandle(ref, () => ({
    close: () => void ((place.offset !== 0 || place.is === 'dragged') && springTo(0)),
  }))

  const comeToRest = useEffectEvent(() => {
    setPlace({ ...place, is: 'resting' })
    if (place.offset === 0) props.onClosed?.()
    else props.onOpened?.(place.offset > 0 ? 'left' : 'right')
  })
  useEffect(() => {
    if (place.is !== 'springing') return
    const timer = setTimeout(comeToRest, springTime)
    return () => clearTimeout(timer)
  }, [place])

  const press = ({ pointerId, clientX, button, isPrimary }: PointerEvent) => {
    if (button !== 0 || !isPrimary) return
    endedInDrag.current = false
    touch.current = { pointerId, x: clientX, from: place.offset, isDrag: false }
  }
  const move = ({ pointerId, clientX, buttons, currentTarget }: PointerEvent) => {
    const held = touch.current
    if (held?.pointerId !== pointerId || buttons === 0) return
    if (!held.isDrag) {
      if (Math.abs(clientX - held.x) < slack) return
      held.isDrag = true
      endedInDrag.current = true
      currentTarget.setPointerCapture(pointerId)
      // A scroll ends the press of the row, which would stay pale under the finger.
      currentTarget.dispatchEvent(new Event('scroll'))
      if (held.from === 0) props.onBegin?.()
    }
    const offset = draggedOffset(held.from + clientX - held.x, limits())
    setPlace({ offset, is: 'dragged' })
    props.onOffset?.(offset)
  }
  const letGo = ({ pointerId, clientX, type }: PointerEvent) => {
    const held = touch.current
    if (held?.pointerId !== pointerId) return
    touch.current = undefined
    if (held.isDrag)
      springTo(type === 'pointercancel' ? held.from : restingOffset(held.from, clientX - held.x, limits()))
  }

  const isShut = place.offset === 0 && place.is === 'resting'
  const shownIf = (isShown: boolean): CSSProperties => ({ visibility: isShown && !isShut ? 'visible' : 'hidden' })
  return (
    <View style={[{ overflow: 'hidden' }, !isShut && backStyle]}>
      <div ref={left} style={{ ...actions, left: 0, ...shownIf(place.offset >= 0) }}>
        {leftActions}
      </div>
      <div ref={right} style={{ ...actions, right: 0, ...shownIf(place.offset <= 0) }}>
        {rightActions}
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: a gesture only; the row inside has the role */}
      <div
        style={{
          ...face,
          transform: `translateX(${place.offset}px)`,
          transition: place.is === 'dragged' ? 'none' : `transform ${springTime}ms ease-out`,
        }}
        onPointerDown={press}
        onPointerMove={move}
        onPointerUp={letGo}
        onPointerCancel={letGo}
        onDragStart={(event) => event.preventDefault()}
        onClickCapture={(event) => {
          // A mouse's drag ends in a click, which is no press of the row.
          if (endedInDrag.current || place.offset !== 0) event.stopPropagation()
          if (!endedInDrag.current && place.offset !== 0) springTo(0)
          endedInDrag.current = false
        }}
      >
        <View style={faceStyle}>{children}</View>
      </div>
    </View>
  )
}

const actions: CSSProperties = { position: 'absolute', top: 0, bottom: 0, display: 'flex' }
const face: CSSProperties = { position: 'relative', touchAction: 'pan-y', userSelect: 'none' }
