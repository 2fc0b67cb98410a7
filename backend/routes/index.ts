import type { Route } from '../http/router.ts'
import { accountRoutes } from './account.ts'
import { deviceRoutes } from './devices.ts'
import { fileRoutes } from './files.ts'
import { signInRoutes } from './signIn.ts'

/** Every address that the backend answers. */
export const routes: Route[] = [...signInRoutes, ...accountRoutes, ...deviceRoutes, ...fileRoutes]
