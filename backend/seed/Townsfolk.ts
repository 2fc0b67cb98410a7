/*
 * Builds the town's users, spaces, tabs, brands and memberships in one go when the class is
 * constructed. Every space, whether a person's profile, a place or a branch, passes through
 * addSpace, which finds it a house and records its owner and the owner's membership; tabs follow
 * once the space is complete. All choices draw from one sequence of chance, so an added, removed
 * or moved draw changes everything chosen after it.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { here } from '../address.ts'
import type { Space, State, User } from '../state.ts'
import { type Address, isBuiltOn, locate, write } from '../town/addresses.ts'
import { size, streets } from '../town/plan.ts'
import { type Account, accounts } from './accounts.ts'
import { Portraits, placePictures } from './album.ts'
import type { Chance } from './chance.ts'
import { people } from './texts/people.ts'
import { furtherCategories, type Kind, kinds, neighbours } from './texts/places.ts'
import { statuses } from './texts/remarks.ts'

/**
 * These names are compared with the full names of places, so a place renamed in the texts loses
 * its special role here without any error.
 */
const ownersPlaces = ['Lantern Coffee', 'Lindhaven Runners', 'Mint & Paper']
const bannedPlaces = ['Mint & Paper']
const brandedPlaces = ['Lantern Coffee', 'Casa Marina', 'The Repair Café', 'Salon Verde']
const branches = ['at the Station', 'North', 'by the River']

const week = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun']

/**
 * Sunday stays in the result with empty hours, so each day has an entry.
 */
const schedule = ([from, to]: Kind['hours']) =>
  Object.fromEntries(week.map(day => [day, day === 'sun' ? { to: '', from: '' } : { to, from }]))

/**
 * The dots of an alias become hyphens: mint.and.paper gives hello@mint-and-paper.example. The
 * deltas are the width of the world at zoom level 15, 360 / 32768, or about 0.011 degrees.
 */
const contacts = ({ alias = '', website = '', address, lat, lng }: Space, number: string) => ({
  type: 'contacts',
  phone: { country_code: '', number },
  email: `hello@${alias.replace(/\./g, '-')}.example`,
  website,
  location: {
    value: address,
    lat,
    lng,
    zoomLevel: 15,
    latitudeDelta: 360 / 2 ** 15,
    longitudeDelta: 360 / 2 ** 15,
  },
})

/** A nickname from a name in Latin letters; others give nothing. */
const nickname = (name: string) =>
  name
    .normalize('NFD')
    .toLowerCase()
    .replace(/&/g, 'and')
    .replace(/[^a-z0-9]+/g, '.')
    .replace(/^\.|\.$/g, '')

/** The people and places of the town, and what belongs to each of them. */
export class Townsfolk {
  readonly users: User[] = []
  readonly spaces: Space[] = []
  readonly tabs: Wire.Tab[] = []
  readonly brands: Wire.Brand[] = []
  readonly memberships: State['memberships'] = []
  /**
   * The set drops repeated names before numbering, so ids run from 1 without gaps and follow the
   * order of first appearance.
   */
  readonly categories: Wire.Category[] = [
    ...new Set([...kinds.map(({ category }) => category), ...furtherCategories]),
  ].map((name, at) => ({ id: String(at + 1), name }))
  /** What a place may post, by the place's id. */
  readonly kindOf = new Map<string, Kind>()

  /** The owner of each space. */
  readonly ownerOf = new Map<string, User>()

  private readonly chance: Chance
  private readonly portraits = new Portraits()
  /**
   * Addresses in written form that are already given away, so that no two spaces share a house.
   */
  private readonly taken = new Set<string>()

  /**
   * The order matters: the accounts come first, so that users[0] is the owner account; people must
   * exist before places, which pick their founders among the residents; branches come last because
   * they copy a finished parent.
   */
  constructor(chance: Chance) {
    this.chance = chance
    // addUser writes the avatar, space and position into the user, so it works on a copy and the
    // shared accounts stay as they were written.
    for (const { user, profile } of structuredClone(accounts)) this.addUser(user, profile)
    people.forEach(({ first, last, ...profile }, at) => {
      const phone = `+1202555${1100 + at}`
      this.addUser(
        { id: String(11 + at), phone, first_name: first, last_name: last, verified: true },
        profile,
      )
    })
    for (const kind of kinds)
      for (const name of kind.names) this.addPlace(kind, name, this.chance.pick(this.residents))
    // addBranches adds spaces but no brands, because a branch's longer name is not among the
    // branded ones; the list being walked therefore doesn't grow.
    for (const brand of this.brands) this.addBranches(brand)
  }

  /** Those who take part in the town's life. */
  get residents(): User[] {
    // Worked out anew at each access, so it reflects the users added so far. Unverified, banned
    // and support users are left out and never found a place.
    return this.users.filter(user => user.verified && !user.is_banned && !user.is_support)
  }

  private addUser(user: User, profile: Account['profile']): void {
    this.users.push(user)
    // A user without a profile is listed but gets no space, tabs, avatar or position.
    if (!profile) return
    const { chance } = this
    const { alias, trade, about } = profile
    const avatar = this.portraits.next(profile.person)
    const name = [user.first_name, user.last_name].join(' ')
    const space = this.addSpace(user, {
      name,
      alias,
      avatar,
      type: 'self_employed',
      profession: trade,
      description: about,
      enabled: chance.is(0.85),
      is_public: chance.is(0.9),
      is_banned: user.is_banned,
      status: chance.is(0.3) ? chance.pick(statuses) : '',
    })
    this.addTabs(space, user.phone ?? '')
    // The user takes over the position of the profile's space, so the two share one spot on the
    // map.
    Object.assign(user, { avatar, profile_space_id: space.id, lat: space.lat, lng: space.lng })
  }

  private addPlace(kind: Kind, name: string, founder: User, more: Partial<Space> = {}): Space {
    const { chance, categories } = this
    const primary = categories.find(known => known.name === kind.category)
    const related = neighbours.find(names => names.includes(kind.category)) ?? []
    // Up to two related categories are added. Names without a category and the primary one are
    // dropped, so the result can be shorter than the number drawn.
    const others = chance
      .some(related, chance.between(0, 2))
      .flatMap(name => categories.find(known => known.name === name && known !== primary) ?? [])
    const owner = (ownersPlaces.includes(name) && this.users[0]) || founder
    // Read before addSpace pushes, so this is the index the new space will have. It varies the
    // pictures and the phone: index 7 gives +1 202 555 1207.
    const at = this.spaces.length
    const space = this.addSpace(owner, {
      name,
      type: 'community',
      alias: nickname(name) || `place.${at}`,
      description: chance.pick(kind.about),
      ...placePictures(kind, at),
      status: chance.is(0.3) ? chance.pick(statuses) : '',
      access_type: chance.is(0.6) ? 'verified' : 'public',
      is_banned: bannedPlaces.includes(name),
      categories: [primary, ...others].flatMap(known =>
        known ? { id: known.id, primary: known === primary } : [],
      ),
      ...more,
    })
    // The link needs the id, which exists only now, and has to be set before addTabs, since the
    // contacts tab copies it.
    space.website = `${here}/pages/${space.id}`
    this.addTabs(space, `+1 202 555 ${1200 + at}`, schedule(kind.hours))
    this.kindOf.set(space.id, kind)
    if (brandedPlaces.includes(name)) {
      const id = String(this.brands.length + 1)
      this.brands.push({ id, short_name: name.replace('The ', ''), logo: space.avatar, space_id: space.id })
      space.brand_ids = [id]
    }
    return space
  }

  private addBranches(brand: Wire.Brand): void {
    const parent = this.spaces.find(({ id }) => id === brand.space_id)
    const owner = this.ownerOf.get(brand.space_id ?? '')
    const kind = this.kindOf.get(parent?.id ?? '')
    if (!parent || !owner || !kind) return
    // The extra fields override the defaults of addPlace, so a branch carries the parent's brand
    // and sign while its cover, description and address are its own.
    for (const branch of branches)
      this.addPlace(kind, `${parent.name} ${branch}`, owner, { brand_ids: [brand.id], avatar: parent.avatar })
  }

  private addSpace(owner: User, more: Partial<Space>): Space {
    const house = this.findHouse()
    // Ids follow the position in the list, beginning at 101. They stay unique because spaces are
    // only ever appended.
    const id = String(101 + this.spaces.length)
    const space: Space = {
      id,
      user_id: owner.id,
      ...locate(house),
      address: write(house),
      access_type: 'public',
      enabled: true,
      is_public: true,
      getstream_chat_id: `space-${id}`,
      brand_ids: [],
      ...more,
    }
    this.spaces.push(space)
    // Owner and membership are recorded together with the space, so each space has an accepted
    // owner from the start.
    this.ownerOf.set(id, owner)
    this.memberships.push({
      id: `${id}000`,
      space_id: id,
      user_id: owner.id,
      role: 'owner',
      status: 'accepted',
    })
    return space
  }

  private addTabs(space: Space, phone: string, hours?: unknown): void {
    const common = { space_id: space.id, visible: true }
    // The tab ids are the space's id plus one digit: space 101 has 1011, 1012 and 1013. Without
    // hours the schedule tab still exists but is hidden, as with personal profiles.
    this.tabs.push(
      { ...common, id: `${space.id}1`, type: 'contacts', data: contacts(space, phone) },
      { ...common, id: `${space.id}2`, type: 'posts' },
      { ...common, id: `${space.id}3`, type: 'work_schedule', visible: Boolean(hours), data: hours },
    )
  }

  /** Most of the town lives near its middle, and nobody in the river. */
  private findHouse(): Address {
    const { chance, taken } = this
    // The mean of three draws gathers around one half, while a single draw would spread evenly.
    // House numbers therefore cluster around 220 between 0 and 440.
    const nearMiddle = () => (chance.next() + chance.next() + chance.next()) / 3
    for (;;) {
      const street = streets[Math.floor(nearMiddle() * size) + (chance.is(0.5) ? size : 0)]
      const address = street && { street, house: Math.round(nearMiddle() * 440) }
      // A missing street, an unbuildable spot or a taken address leads to a new draw. The loop
      // ends only with a free house, so the town must have room for all spaces.
      if (!address || !isBuiltOn(address) || taken.has(write(address))) continue
      taken.add(write(address))
      return address
    }
  }
}
