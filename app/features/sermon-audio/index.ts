export { AVMiniPlayer } from './av_mini_player'
export { AVPlayerProvider } from './av_player_provider'
export { loadedPlayer } from './loaded_player'
