/*
 * Gives each route key a screen for the browser: the loading and welcome screens are imported at
 * once, and the other routes all share LaterScreen.
 */
import type { ComponentType } from 'react'
import { LoadingScreen } from '../../screens/start/LoadingScreen'
import { WelcomeScreen } from '../../screens/start/WelcomeScreen'
import { LaterScreen } from './LaterScreen'
import { type RouteKey, routeKeys } from './routeLists'

/**
 * Complete by type; the cast below holds because routeKeys supplies the keys.
 */
type Screens = Record<RouteKey, () => ComponentType>

const firstScreens: Partial<Screens> = { LoadingScreen: () => LoadingScreen, Welcome: () => WelcomeScreen }

export const routeScreens = Object.fromEntries(
  routeKeys.map(key => [key, firstScreens[key] ?? (() => LaterScreen)]),
) as Screens
