// What plays the sermons, its sheet and its bar are loaded with the first sermon.

interface LoadedPlayer {
  AudioManager: typeof import('./audio_manager').AudioManager
  AVPlayerModal: typeof import('./av_player_modal').AVPlayerModal
  MiniPlayerBar: typeof import('./mini_player_bar').MiniPlayerBar
}

let loaded: LoadedPlayer | undefined

export async function loadPlayer(): Promise<LoadedPlayer> {
  const [{ AudioManager }, { AVPlayerModal }, { MiniPlayerBar }] = await Promise.all([
    import('./audio_manager'),
    import('./av_player_modal'),
    import('./mini_player_bar'),
  ])
  loaded ??= { AudioManager, AVPlayerModal, MiniPlayerBar }
  return loaded
}

/** Nothing before the first sermon. */
export const loadedPlayer = () => loaded
