import { chatHost } from '../host/host'

function upload(path: string): string {
  const { schemeOf, apiHost } = chatHost()
  return `${schemeOf('development')}://${apiHost('development')}/uploads/${path}`
}

export const samplePicture = () => upload('scenes/mountain.jpg')
export const brokenPicture = () => upload('nothing/here')
export const sampleAvatar = (name = 'sam') => upload(`people/${name}.png`)
export const sampleAvatars = (count: number) =>
  ['ada', 'bo', 'cy', 'di'].slice(0, count).map((name) => sampleAvatar(name))

export const filler = 'The hall opens at six, and there is soup for everybody.'

export const textVariants = ['plain', 'secondary', 'tertiary', 'footnote'] as const
