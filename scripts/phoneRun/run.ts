import { execFile } from 'node:child_process'
import { promisify } from 'node:util'

const execute = promisify(execFile)

const env = {
  ...process.env,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_APP_ENVIRONMENT: 'development',
}

/** Runs a command to its end. What it says counts only when it fails. */
export const run = async (
  command: string,
  parameters: string[],
  { cwd, settings }: { cwd?: string; settings?: Record<string, string> } = {},
): Promise<string> => {
  try {
    const { stdout } = await execute(command, parameters, {
      env: { ...env, ...settings },
      cwd,
      maxBuffer: 100_000_000,
    })
    return stdout
  } catch (failure) {
    const { stdout, stderr } = failure as { stdout: string; stderr: string }
    throw new Error(`${command} ${parameters.join(' ')}\n${stdout}${stderr}`)
  }
}
