export function requireReleaseSettings(settings: Record<string, string | undefined>): void
