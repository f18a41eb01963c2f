// The chat package is loaded with the first chat screen. Before that, a logout has nothing of it to forget.

interface LoadedChat {
  resetChat: () => void
}

let loaded: LoadedChat | undefined

export function noteLoadedChat(chat: LoadedChat): void {
  loaded = chat
}

export const loadedChat = () => loaded
