export { FallbackChurchHome } from './fallback_church_home'
