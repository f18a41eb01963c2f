import { useWindowDimensions } from '../platform/display'

export function useOrientation(): 'landscape' | 'portrait' {
  const { width, height } = useWindowDimensions()
  return width > height ? 'landscape' : 'portrait'
}
