import type { Api } from '../api/Api'
import type { ModalRenderers } from '../components/modals/ModalRenderers'
import { ModalController } from '../models/kit/ModalController'
import { Epoch } from './Epoch'
import { Logger } from './Logger'
import type { NavigationHandle } from './NavigationHandle'
import { accountOperations } from './operations/account'
import { advertisingOperations } from './operations/advertising'
import { appStateOperations } from './operations/appState'
import { bindingOperations } from './operations/binding'
import { chatOperations } from './operations/chats'
import { deviceOperations } from './operations/devices'
import { errorOperations } from './operations/errors'
import { mediaOperations } from './operations/media'
import { modalOperations } from './operations/modals'
import { navigationOperations } from './operations/navigation'
import { positionOperations } from './operations/position'
import { pushRoutingOperations } from './operations/pushRouting'
import { savedPictureOperations } from './operations/savedPictures'
import { signInOperations } from './operations/signIn'
import { signOutOperations } from './operations/signOut'
import { signUpOperations } from './operations/signUp'
import { snackOperations } from './operations/snacks'
import { spaceOperations } from './operations/spaces'
import { startUpOperations } from './operations/startUp'
import { tabOperations } from './operations/tabs'
import { visibilityOperations } from './operations/visibility'
import { Root } from './Root'
import type { Storage } from './Storage'

const families = {
  startUpOperations,
  signInOperations,
  bindingOperations,
  signOutOperations,
  signUpOperations,
  navigationOperations,
  modalOperations,
  mediaOperations,
  savedPictureOperations,
  errorOperations,
  snackOperations,
  tabOperations,
  accountOperations,
  visibilityOperations,
  spaceOperations,
  positionOperations,
  advertisingOperations,
  appStateOperations,
  deviceOperations,
  pushRoutingOperations,
  chatOperations,
}

type All<Families> = {
  [K in keyof Families]: (operations: Families[K]) => void
}[keyof Families] extends (operations: infer Operations) => void
  ? Operations
  : never

export interface Application extends Readonly<All<typeof families>> {}

/** The one object through which screens, stores and controllers act on the system. */
export class Application {
  bootstrapped = false
  logger = new Logger()
  readonly epoch = new Epoch()
  readonly model = new Root()
  readonly modal = new ModalController()
  /** What the modals show. Handed over at start, so that the facade loads no view. */
  modalRenderers!: ModalRenderers
  readonly persistentDataSaveDisposers: (() => void)[] = []
  navigationReadyDisposer?: () => void
  private boundApi?: Api
  private boundStorage?: Storage

  constructor() {
    const names = new Set<string>()
    for (const family of Object.values(families))
      for (const [name, run] of Object.entries(family)) {
        if (names.has(name) || name in this) throw new Error(`Two operations are named ${name}`)
        names.add(name)
        Object.defineProperty(this, name, { value: run.bind(this) })
      }
  }

  get api(): Api {
    if (this.boundApi) return this.boundApi
    throw new Error('Api not configured')
  }

  set api(api: Api) {
    this.boundApi = api
  }

  get storage(): Storage {
    if (this.boundStorage) return this.boundStorage
    throw new Error('PersistentStorage not configured')
  }

  set storage(storage: Storage) {
    this.boundStorage = storage
  }

  /** Absent until the navigation container has mounted. */
  get navigation(): NavigationHandle | undefined {
    return this.model.appCtrl?.navigation ?? undefined
  }

  dispose(): void {
    this.stopSaving()
    this.navigationReadyDisposer?.()
    this.model.appCtrl?.destroy()
    this.modal.dispose()
  }
}
