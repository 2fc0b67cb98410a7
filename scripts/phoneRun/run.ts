/*
 * Starts a program without a shell and resolves to its standard output, or rejects with an error
 * that holds the command line and both outputs.
 */
import { execFile } from 'node:child_process'
import { promisify } from 'node:util'
import { localBuild } from '../lib/localBuild.ts'

const execute = promisify(execFile)

/** Runs a command to its end. What it says counts only when it fails. */
export const run = async (
  command: string,
  parameters: string[],
  { cwd, settings }: { cwd?: string; settings?: Record<string, string> } = {},
): Promise<string> => {
  try {
    // Where both name a variable, the caller's settings win over those of localBuild.
    const { stdout } = await execute(command, parameters, {
      env: { ...localBuild, ...settings },
      cwd,
      maxBuffer: 100_000_000,
    })
    return stdout
  } catch (failure) {
    const { stdout, stderr } = failure as { stdout: string; stderr: string }
    throw new Error(`${command} ${parameters.join(' ')}\n${stdout}${stderr}`)
  }
}
