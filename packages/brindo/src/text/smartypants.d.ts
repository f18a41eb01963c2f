declare module 'smartypants' {
  export function smartypantsu(text: string, setting: string): string
}
