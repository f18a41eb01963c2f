import { getRandomInt, Skeleton, space } from 'brindo'
import { useState } from 'react'
import { SkeletonPage } from '../skeleton_page'

export function MyServicesSkeleton() {
  return (
    <SkeletonPage gap={space(3)}>
      <HeaderBar />
      <Skeleton.Rect width="100%" aspectRatio={16 / 9} />
      <HeaderBar />
      <Bar height={20} widest={60} />
      <Entry />
      <Entry />
      <Bar height={20} widest={60} />
      <Entry />
      <Entry />
      <Entry />
    </SkeletonPage>
  )
}

function Bar({ height, widest }: { height: number; widest: number }) {
  const [percent] = useState(() => getRandomInt(20, widest))
  return <Skeleton.Rect height={height} width={`${percent}%`} />
}

const HeaderBar = () => (
  <Skeleton.Row justifyContent="space-between">
    <Bar height={24} widest={40} />
    <Skeleton.Rect height={24} width="30%" />
  </Skeleton.Row>
)

const Entry = () => (
  <Skeleton.Column gap={space(1)}>
    <Bar height={24} widest={50} />
    <Bar height={16} widest={50} />
  </Skeleton.Column>
)
