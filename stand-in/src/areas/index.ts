/*
 * Gathers the listed areas, each with its own routes, types or samples, into one array. They are
 * joined here by import alone; nothing is run or changed.
 */
import type { Area } from '../frame/area.ts'
import { chat } from './chat.ts'
import { checkIns } from './check_ins.ts'
import { churchPages } from './church_pages.ts'
import { churches } from './churches.ts'
import { directory } from './directory.ts'
import { files } from './files.ts'
import { health } from './health.ts'
import { notifications } from './notifications.ts'
import { people } from './people.ts'
import { publishing } from './publishing.ts'
import { sermonAudio } from './sermon_audio.ts'
import { sermonPages } from './sermon_pages.ts'
import { sermons } from './sermons.ts'
import { signIn } from './sign_in.ts'
import { webSessions } from './web_sessions.ts'

/**
 * The samples of `notifications` look up a person by id, so that person must already be stored;
 * `people` stands before it.
 */
export const areas: Area[] = [
  churches,
  people,
  signIn,
  webSessions,
  publishing,
  sermons,
  sermonAudio,
  sermonPages,
  directory,
  notifications,
  chat,
  checkIns,
  churchPages,
  files,
  health,
]
