import type { Route } from '../http/router.ts'
import { accountRoutes } from './account.ts'
import { advertisingRoutes } from './advertising.ts'
import { brandRoutes } from './brands.ts'
import { callsRoutes } from './calls.ts'
import { chatServiceRoutes } from './chatService.ts'
import { complaintRoutes } from './complaints.ts'
import { deviceRoutes } from './devices.ts'
import { feedRoutes } from './feeds.ts'
import { fileRoutes } from './files.ts'
import { lookUpRoutes } from './lookUps.ts'
import { mapRoutes } from './map.ts'
import { memberRoutes } from './members.ts'
import { pageRoutes } from './pages.ts'
import { paymentRoutes } from './payments.ts'
import { postRoutes } from './posts.ts'
import { signInRoutes } from './signIn.ts'
import { socialRoutes } from './social.ts'
import { spaceListRoutes } from './spaceLists.ts'
import { spaceRoutes } from './spaces.ts'
import { storyRoutes } from './stories.ts'
import { systemRoutes } from './system.ts'
import { tabRoutes } from './tabs.ts'
import { webChatRoutes } from './webChat.ts'

/** Every address that the backend answers. */
export const routes: Route[] = [
  ...signInRoutes,
  ...accountRoutes,
  ...deviceRoutes,
  ...systemRoutes,
  ...callsRoutes,
  ...spaceListRoutes,
  ...spaceRoutes,
  ...tabRoutes,
  ...memberRoutes,
  ...brandRoutes,
  ...chatServiceRoutes,
  ...complaintRoutes,
  ...postRoutes,
  ...feedRoutes,
  ...socialRoutes,
  ...storyRoutes,
  ...advertisingRoutes,
  ...paymentRoutes,
  ...webChatRoutes,
  ...pageRoutes,
  ...lookUpRoutes,
  ...mapRoutes,
  ...fileRoutes,
]
