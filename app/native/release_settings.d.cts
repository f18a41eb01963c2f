export const neededSettings: string[]
export function requireReleaseSettings(settings: Record<string, string | undefined>): void
