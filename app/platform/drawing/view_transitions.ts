// How parts of a screen come, go and move. Heavy: only for screens that are loaded when they are opened.
export {
  default as Animated,
  FadeIn,
  FadeOut,
  LayoutAnimationConfig,
  LinearTransition,
  SlideInLeft,
  SlideInRight,
  SlideOutLeft,
  SlideOutRight,
} from 'react-native-reanimated'
