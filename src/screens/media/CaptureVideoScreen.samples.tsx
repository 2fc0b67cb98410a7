/*
 * Shows the video recording screen as it opens, with nothing prepared.
 */
import type { Samples } from '../../dev/samples'
import { CaptureVideoScreen } from './CaptureVideoScreen'

export const samples: Samples = { 'Capture video': { full: () => <CaptureVideoScreen /> } }
