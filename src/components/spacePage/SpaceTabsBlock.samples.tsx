/*
 * Builds sample pages of spaces in various states, each drawn by the real `SpaceTabsBlock`. A
 * sample starts from a made-up server record, which `readPage` puts into the application's own
 * stores before it sets the page to the wanted state. The records are functions, so the words are
 * chosen by locale when a sample is first drawn. After that the page is kept and only the elements
 * are made again.
 */
import type { ReactNode } from 'react'
import { SpaceType, type Wire } from '../../api/ServerTypes'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { Screen } from '../../elements/Screen'
import type { ActiveTabs } from '../../models/enumerations'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import { locale } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceTabsBlock } from './SpaceTabsBlock'

const cover = addressOf(require('../../../backend/media/places/bakery_cover.jpg'))
const avatar = addressOf(require('../../../backend/media/places/cafe_avatar.jpg'))
const face = addressOf(require('../../../backend/media/people/01.jpg'))
const picture = addressOf(require('../../../backend/media/places/lake_cover.jpg'))

/**
 * Each language needs the same keys, as `say` hands out one whole set and the records read every
 * key without a fallback.
 */
const words = {
  en: {
    place: 'The small bakery on the corner by the river',
    person: 'Anna Lund',
    about: 'We bake at night, so that you can have breakfast at seven.',
    kinds: ['Bakery', 'Breakfast', 'Coffee', 'Places to work'],
    status: 'Looking for help behind the counter',
    trade: 'Potter',
  },
  ru: {
    place: 'Маленькая пекарня на углу у реки',
    person: 'Анна Лунд',
    about: 'Мы печём по ночам, чтобы в семь у вас был завтрак.',
    kinds: ['Пекарня', 'Завтраки', 'Кофейня', 'Место для работы'],
    status: 'Ищем помощника за прилавок',
    trade: 'Мастер по керамике',
  },
  ar: {
    place: 'المخبز الصغير عند الزاوية قرب النهر',
    person: 'آنا لوند',
    about: 'نخبز ليلًا لتجدوا فطوركم في السابعة.',
    kinds: ['مخبز', 'فطور', 'مقهى', 'مكان للعمل'],
    status: 'نبحث عمّن يساعدنا خلف المنضدة',
    trade: 'خزّافة',
  },
}
/**
 * A locale that has no words here, such as 'de', falls back to English. The cast only quiets the
 * type check on the lookup, so the fallback is still needed.
 */
const say = () => words[locale as keyof typeof words] ?? words.en

/**
 * The brand points to space '9' and not to the place's own '5', which is the case in which
 * `SpacePageLabels` makes a link. Category ids are positions in the list: '0' to '3' for four
 * kinds.
 */
const place = (): Wire.Space => ({
  id: '5',
  type: SpaceType.Community,
  name: say().place,
  alias: 'small.bakery',
  description: say().about,
  status: say().status,
  categories: say().kinds.map((name, at) => ({ id: `${at}`, name })),
  brands: [{ id: '1', short_name: 'Lantern', space_id: '9' }],
  avatar,
  cover,
  members_count: 11,
  followers_count: 1284,
  follows_count: 3,
  followed_by_viewer: [],
  tabs: [
    {
      id: 'c',
      type: 'contacts',
      data: {
        email: 'bread@bakery.example',
        phone: { number: '+1 202 555 0177' },
        site: 'bakery.example',
        location: { value: 'Harbour Street 12, Lindhaven', lat: 55.68, lng: 12.57, zoomLevel: 15 },
      },
    },
  ],
})

/**
 * Has a profession instead of categories, and an explicit `is_public` that the sample of a private
 * person overrides.
 */
const person = (): Wire.Space => ({
  id: '6',
  type: SpaceType.SelfEmployed,
  name: say().person,
  alias: 'anna.lund',
  profession: say().trade,
  description: say().about,
  is_public: true,
  avatar: face,
  followers_count: 128,
  follows_count: 21,
  followed_by_viewer: [],
})

/**
 * Every third post is without a picture: `at % 3` is 0 for 0, 3 and 6, so posts '1', '4' and '7'
 * are text only and the other four have one. The cast is needed because only a few fields of a
 * post are filled in.
 */
const posts = (space: Wire.Space): Wire.Post[] =>
  Array.from({ length: 7 }, (_, at) => ({
    id: `${at + 1}`,
    description: say().about,
    space,
    media: at % 3 ? [{ id: `${at}`, original: picture, width: 800, height: 600 }] : [],
  })) as Wire.Post[]

interface SampleOptions {
  posts?: boolean
  /** What came in place of the space. */
  refusal?: number
  /**
   * The page stays as if the answer had not come. The other options, except `tab`, have no effect
   * then.
   */
  awaited?: boolean
  tab?: ActiveTabs
}

/**
 * Plays the part of the server: stores the record, opens its page and moves it through the same
 * steps as a request, asked first and then read or refused.
 */
const readPage = (record: Wire.Space, options: SampleOptions): SpacePage => {
  const { spaces, spacePages } = appProvider.application.model
  // The spread comes first, so the undefined wins over an `is_public` that the record has. The
  // record has to be in the store before its page is opened by id.
  spaces.addFromApi(options.awaited ? { ...record, is_public: undefined } : record)
  const page = spacePages.open(record.id)
  page.setAsked()
  // Leaves before `setRead`, so the page is asked for but has no answer.
  if (options.awaited) return page
  // Compared with undefined and not tested for truth, because 0 is a refusal too and one of the
  // samples uses it.
  if (options.refusal === undefined) page.setRead()
  else page.setRefusal(options.refusal)
  const records = options.posts ? posts(record) : []
  // The story counts as viewed for a person and as not viewed for a place, so the samples cover
  // both looks.
  if (options.posts) page.highlight.setStories([{ id: '1', viewed: record.type === SpaceType.SelfEmployed }])
  page.newsList.syncFromApi(records)
  // Added even when there are no posts, with a count of 0, so that an empty list also has its
  // first page; with posts the count is 7.
  page.newsList.pagination.addPage('first', records.length)
  return page
}

/** A sample is drawn anew whenever a store changes, and its page has to outlive that. */
const sample = (record: () => Wire.Space, options: SampleOptions = {}) => {
  let page: SpacePage | undefined
  return (): ReactNode => {
    // Made at the first drawing, not when the module loads, and then kept. Without that, each
    // redraw would store the record again, which is itself a change in the stores.
    page ??= readPage(record(), options)
    return (
      <Screen style={{ backgroundColor: Theme.lightBlueBgColor }}>
        <SpaceTabsBlock
          page={page}
          activeTab={options.tab}
          backTo={AppScreens.Space}
          onBackPress={() => appProvider.application.navigateBack()}
        />
      </Screen>
    )
  }
}

const withPosts = { posts: true }
/**
 * Spread over a record to give the user a role in it. `as const` keeps the role a literal, as the
 * type of the record asks.
 */
const owner = { membership: { id: '1', role: 'owner' } } as const
const admin = { membership: { id: '1', role: 'admin' } } as const

/**
 * The state names are slots, not always literal: 'failed' of an own place is a banned space, not a
 * refused request. In the records the later spread wins, so `cover: ''` has to follow `...place()`
 * to take the cover away.
 */
export const samples: Samples = {
  'Page of a place': {
    full: sample(place, withPosts),
    empty: sample(() => ({ id: '5', name: say().place, type: 'community' })),
    loading: sample(place, { awaited: true }),
    failed: sample(place, { refusal: 0 }),
  },
  'Page of a place, contacts': { full: sample(place, { ...withPosts, tab: 'contacts' }) },
  'Page of an own place': {
    full: sample(() => ({ ...place(), ...owner, cover: '' }), withPosts),
    empty: sample(() => ({ ...place(), ...owner, status: '' })),
    failed: sample(() => ({ ...place(), ...owner, is_banned: true })),
  },
  'Page of a blocked place': {
    full: sample(() => ({ ...place(), ...admin, is_banned: true, is_favorite: true, cover: '' })),
    empty: sample(() => ({ ...place(), is_banned: true })),
  },
  'Page of a place that is gone': {
    full: sample(place, { refusal: 404 }),
    failed: sample(place, { refusal: 403 }),
  },
  'Page of a person': {
    full: sample(person, withPosts),
    // A profession may be a whole sentence.
    empty: sample(() => ({ ...person(), profession: say().about, description: '' })),
    loading: sample(person, { awaited: true }),
    failed: sample(() => ({ ...person(), is_banned: true })),
  },
  'Page of a person, information': { full: sample(person, { ...withPosts, tab: 'info' }) },
  'Page of a private person': { full: sample(() => ({ ...person(), is_public: false })) },
  'Page of a deleted person': { full: sample(() => ({ ...person(), deleted: true })) },
}
