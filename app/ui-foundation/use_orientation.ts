import { useWindowDimensions } from '@/platform/device/display'

export function useOrientation(): 'landscape' | 'portrait' {
  const { width, height } = useWindowDimensions()
  return width > height ? 'landscape' : 'portrait'
}
