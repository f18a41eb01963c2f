// Starting the programs that the commands are made of.
import { spawn } from 'node:child_process'
import path from 'node:path'

export const projectFolder = path.join(import.meta.dirname, '..')
export const appFolder = path.join(projectFolder, 'app')

interface ProgramOptions {
  folder?: string
  env?: Record<string, string>
  /** Keep the output and show it only if the program fails. */
  quiet?: boolean
}

const endingSignals = ['SIGINT', 'SIGTERM', 'SIGHUP'] as const

/** Runs a program of the installed packages, or a file with this Node, and fails if it fails. */
export function runProgram(program: string, args: string[], options: ProgramOptions = {}): Promise<void> {
  return new Promise((resolve, reject) => {
    const child = spawn(program === 'node' ? process.execPath : program, args, {
      cwd: options.folder ?? projectFolder,
      env: { ...process.env, ...options.env },
      stdio: options.quiet ? ['ignore', 'pipe', 'pipe'] : 'inherit',
      shell: process.platform === 'win32' && program !== 'node',
    })
    // Ctrl-C reaches every program by itself, and they may tidy up. Whoever ends only this one means them, too.
    let isEnding = false
    const end = () => {
      isEnding = true
      setTimeout(() => child.kill(), 1000).unref()
    }
    for (const signal of endingSignals) process.on(signal, end)
    const output: Buffer[] = []
    child.stdout?.on('data', (part) => output.push(part))
    child.stderr?.on('data', (part) => output.push(part))
    child.on('error', reject)
    child.on('exit', (code) => {
      for (const signal of endingSignals) process.off(signal, end)
      if (isEnding) process.exit(130)
      if (code === 0) return resolve()
      process.stderr.write(Buffer.concat(output))
      reject(new Error(`${path.basename(program)} ${args[0] ?? ''} failed`))
    })
  })
}
