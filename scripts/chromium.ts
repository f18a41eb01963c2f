// The browser for journeys and pictures: it comes inside a package and is unpacked once.
import { existsSync } from 'node:fs'
import { mkdir, mkdtemp, rename, rm, writeFile } from 'node:fs/promises'
import path from 'node:path'
import { fileURLToPath } from 'node:url'
import type { LaunchOptions } from '@playwright/test'
import { projectFolder } from './programs.ts'

const unpacked = path.join(projectFolder, 'node_modules', '.cache', 'chromium')

// The package's own settings look for its fonts elsewhere: without these, no text is drawn at all.
const fontSettings = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir>${path.join(unpacked, 'fonts')}</dir>
  <cachedir>${path.join(unpacked, 'fonts-cache')}</cachedir>
</fontconfig>
`

async function unpack(): Promise<void> {
  const { inflate } = await import('@sparticuz/chromium')
  const packed = path.join(path.dirname(fileURLToPath(import.meta.resolve('@sparticuz/chromium'))), '..', 'bin')
  await mkdir(path.dirname(unpacked), { recursive: true })
  const fresh = await mkdtemp(`${unpacked}-`)
  // The package unpacks into the system's temporary folder and takes what it finds there: give it one of its own.
  const before = process.env.TMPDIR
  process.env.TMPDIR = fresh
  try {
    for (const file of ['chromium.br', 'fonts.tar.br', 'swiftshader.tar.br', 'al2023.tar.br']) {
      await inflate(path.join(packed, file))
    }
  } finally {
    if (before === undefined) delete process.env.TMPDIR
    else process.env.TMPDIR = before
  }
  await writeFile(path.join(fresh, 'fonts', 'fonts.conf'), fontSettings)
  try {
    await rename(fresh, unpacked)
  } catch (error) {
    // Another command has unpacked it meanwhile.
    if (!existsSync(unpacked)) throw error
    await rm(fresh, { recursive: true, force: true })
  }
}

/** How Playwright starts the browser on this machine. */
export async function browserLaunchOptions(): Promise<LaunchOptions> {
  if (process.platform !== 'linux' || process.arch !== 'x64') return { channel: 'chrome' }
  if (!existsSync(unpacked)) await unpack()
  return {
    executablePath: path.join(unpacked, 'chromium'),
    // Drawing directly is much cheaper than imitating a graphics card.
    args: ['--disable-gpu', '--disable-software-rasterizer'],
    env: {
      ...(process.env as Record<string, string>),
      // For machines without these libraries or any fonts.
      LD_LIBRARY_PATH: [path.join(unpacked, 'al2023', 'lib'), process.env.LD_LIBRARY_PATH].filter(Boolean).join(':'),
      FONTCONFIG_PATH: path.join(unpacked, 'fonts'),
    },
  }
}
