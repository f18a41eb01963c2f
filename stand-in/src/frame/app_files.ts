/*
 * Serves a built single-page app from one folder. An address inside it with a known extension is
 * read from disk or answered with 404; anything else gets index.html, whose own code can then show
 * the path.
 */
import { readFile } from 'node:fs/promises'
import path from 'node:path'
import { type Answer, file, html } from './answers.ts'
import { decoded } from './decoded.ts'

const types: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml; charset=utf-8',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
}

/** The app's web build. Every path that names no file is one of the app's own and opens its page. */
export async function appFile(folder: string, address: string): Promise<Answer> {
  // The dot makes the address relative; with its leading slash alone, `path.resolve` would discard
  // the folder.
  const wanted = path.resolve(folder, `.${decoded(address)}`)
  // The separator matters: for the folder /srv/app, the file /srv/app-old/x.js begins with the
  // folder's name but not with `/srv/app/`.
  const inside = wanted.startsWith(path.resolve(folder) + path.sep)
  const extension = path.extname(wanted)
  if (inside && Object.hasOwn(types, extension)) {
    const bytes = await readFile(wanted).catch(() => undefined)
    if (!bytes) return html('There is no such file.', 404)
    const lasting = address.startsWith('/_expo/') || address.startsWith('/assets/')
    return file(bytes, types[extension] ?? '', {
      'cache-control': lasting && extension !== '.html' ? 'public, max-age=31536000, immutable' : 'no-cache',
    })
  }
  const page = await readFile(path.join(folder, 'index.html')).catch(() => undefined)
  if (!page) return html(`The app has not been built: there is no index.html in ${folder}.`, 404)
  return html(page, 200, { 'cache-control': 'no-cache' })
}
