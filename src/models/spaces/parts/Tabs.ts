/*
 * Turns the tabs of a space from server records into observable entries and back, and finds them
 * by type.
 */
import { computed, makeAutoObservable, makeObservable, toJS } from 'mobx'
import { TabType, type Wire } from '../../../api/ServerTypes'
import { EntityList } from '../../EntityList'

export class Tab {
  id = ''
  visible = false
  spaceId = ''
  type?: TabType = undefined
  /** The tab's content, as the forms of its type write it. */
  data?: unknown = undefined

  constructor(record?: Wire.Tab) {
    makeAutoObservable(this, {}, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  get isValid(): boolean {
    // Missing content, null or an empty text makes a tab invalid, but an empty object already
    // counts as content.
    return Boolean(this.data)
  }

  setFromApi(record: Wire.Tab): void {
    this.id = record.id
    this.type = record.type
    // Records may carry the flag under either name, and one true is enough: visible false with
    // is_visible true gives a visible tab.
    this.visible = Boolean(record.visible || record.is_visible)
    this.spaceId = record.space_id ?? ''
    this.data = record.data
  }

  /**
   * Both names get the same value, so a hidden tab cannot be read back as visible through the
   * other one. toJS turns observable content into plain data.
   */
  serialize(): Wire.Tab {
    return {
      id: this.id,
      type: this.type,
      visible: this.visible,
      is_visible: this.visible,
      space_id: this.spaceId,
      data: toJS(this.data),
    }
  }
}

/** The tabs of a space's page. */
export class Tabs extends EntityList<Tab, Wire.Tab> {
  constructor(records?: readonly Wire.Tab[]) {
    super(() => new Tab(), records)
    makeObservable(this, { postsTab: computed })
  }

  /**
   * The first match in list order wins, and undefined means that the space has no such tab.
   */
  getByType(type: TabType): Tab | undefined {
    return this.list.find(tab => tab.type === type)
  }

  get postsTab(): Tab | undefined {
    return this.getByType(TabType.Posts)
  }

  serialize(): Wire.Tab[] {
    return this.list.map(tab => tab.serialize())
  }
}
