/*
 * Registers the welcome screen as it opens normally and as it opens with interrupted work kept for
 * a user.
 */
import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { WelcomeScreen } from './WelcomeScreen'

const AccessEnded = () => {
  // The empty dependency list keeps the work once per mount, after the first render is committed.
  useEffect(() => appProvider.application.model.interruptedWork.keep('1', {}), [])
  return <WelcomeScreen />
}

export const samples: Samples = {
  Welcome: { full: () => <WelcomeScreen /> },
  'Welcome after the access has ended': { full: () => <AccessEnded /> },
}
