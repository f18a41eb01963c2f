// What plays the sermons, and its sheet, are loaded with the first sermon.

interface LoadedPlayer {
  AudioManager: typeof import('./audio_manager').AudioManager
  AVPlayerModal: typeof import('./av_player_modal').AVPlayerModal
}

let loaded: LoadedPlayer | undefined

export async function loadPlayer(): Promise<LoadedPlayer> {
  const [{ AudioManager }, { AVPlayerModal }] = await Promise.all([
    import('./audio_manager'),
    import('./av_player_modal'),
    // It shows as soon as there is an episode.
    import('./mini_player_bar'),
  ])
  loaded ??= { AudioManager, AVPlayerModal }
  return loaded
}

/** Nothing before the first sermon. */
export const loadedPlayer = () => loaded
