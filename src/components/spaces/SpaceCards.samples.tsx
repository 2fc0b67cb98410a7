/*
 * Supplies made-up spaces, in the language of the app, to show cards, list rows and rows of cards
 * in several states. The builders person and place make wire records, cards and mine turn them
 * into Space objects, and once keeps these and wraps the drawing in a scrolling screen. Everything
 * that depends on the language or on the application is passed as a function, so it runs when a
 * sample is first drawn and not on import.
 */
import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { SpaceType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { Screen } from '../../elements/Screen'
import { Space } from '../../models/spaces/Space'
import { TopList } from '../../models/spaces/TopList'
import { locale } from '../../translations'
import { Theme } from '../../utils/theme'
import { InterestProfileList } from './InterestProfileList'
import { InterestSpacesList } from './InterestSpacesList'
import { MySpaceListView } from './MySpaceListView'
import { SpaceCard } from './SpaceCard'

/**
 * Wire records carry pictures as addresses, so the bundled files go through addressOf first.
 */
const cover = addressOf(require('../../../backend/media/places/cafe_cover.jpg'))
const whiteCover = addressOf(require('../../../backend/media/places/bakery_cover.jpg'))
const avatar = addressOf(require('../../../backend/media/places/cafe_avatar.jpg'))
const face = addressOf(require('../../../backend/media/people/01.jpg'))

/** Names and texts of people and places, as users of each language write them. */
const words = {
  en: {
    person: 'Anna Lund',
    longPerson: 'Alexandra-Josephine Featherstonehaugh-Cholmondeley',
    profession: 'Potter',
    place: 'Lantern Coffee',
    longPlace: 'The Lindhaven Society of Evening Walkers and Friends of the River',
    about: 'Filter coffee, cardamom buns and a long table by the window. Dogs are welcome.',
    kinds: ['Coffee', 'Breakfast', 'Bakery', 'Places to work'],
    brand: 'Lantern',
  },
  ru: {
    person: 'Анна Лунд',
    longPerson: 'Александра-Жозефина Преображенская-Вознесенская',
    profession: 'Мастер по керамике',
    place: 'Кофейня «Фонарь»',
    longPlace: 'Линдхавенское общество вечерних прогулок и друзей реки',
    about: 'Фильтр-кофе, булочки с кардамоном и длинный стол у окна. С собаками можно.',
    kinds: ['Кофейня', 'Завтраки', 'Пекарня', 'Место для работы'],
    brand: 'Фонарь',
  },
  ar: {
    person: 'آنا لوند',
    longPerson: 'ألكسندرا جوزفين عبد الرحمن الأندلسي القرطبي الشامي',
    profession: 'خزّافة',
    place: 'مقهى الفانوس',
    longPlace: 'جمعية ليندهافن للمشي المسائي وأصدقاء النهر والحدائق',
    about: 'قهوة مقطّرة وكعك بالهيل وطاولة طويلة عند النافذة. الكلاب مرحّب بها.',
    kinds: ['مقهى', 'فطور', 'مخبز', 'مكان للعمل'],
    brand: 'الفانوس',
  },
}
/**
 * Looks the language up at each call. A locale without an entry here falls back to English, so a
 * new language works before its words are written.
 */
const say = () => words[locale as keyof typeof words] ?? words.en

/**
 * The position serves as the id: two names get '0' and '1'. Such ids are unique within one list,
 * not across lists.
 */
const kinds = (names: string[]) => names.map((name, at) => ({ id: `${at}`, name }))

/**
 * The changes are spread last and so win over each default, the id included. Records shown
 * together need different ids, because the ids become React keys; that is why a second person in a
 * sample is given its own.
 */
const person = (changes: Partial<Wire.Space> = {}): Wire.Space => ({
  id: '1',
  type: SpaceType.SelfEmployed,
  name: say().person,
  alias: 'anna.lund',
  profession: say().profession,
  avatar: face,
  followers_count: 128,
  follows_count: 21,
  ...changes,
})

/**
 * Has the id '2' where a person has '1', so one of each can stand in the same sample unchanged.
 * The brand is written in wire form with short_name, which the cards later read as shortName from
 * the Space.
 */
const place = (changes: Partial<Wire.Space> = {}): Wire.Space => ({
  id: '2',
  type: SpaceType.Community,
  name: say().place,
  alias: 'lantern.coffee',
  description: say().about,
  categories: kinds(say().kinds),
  brands: [{ id: '1', short_name: say().brand, space_id: '9' }],
  avatar,
  cover,
  members_count: 11,
  followers_count: 1284,
  follows_count: 0,
  ...changes,
})

/**
 * Needs the application's model, so it may be called only once the application exists. The samples
 * call it inside once for that reason.
 */
const topList = (records: Wire.Space[]) => {
  const list = new TopList(appProvider.application.model)
  list.syncFromApi(records)
  return list
}

/** A sample is drawn anew whenever a store changes, and its objects have to outlive that. */
const once = <T,>(make: () => T, draw: (made: T) => ReactNode) => {
  // Each call of once has its own variable, so samples do not share objects. The first draw fills
  // it and later draws reuse it, which also means that a change of language after that leaves the
  // texts as they were.
  let made: T | undefined
  return () => {
    made ??= make()
    return (
      <Screen safearea style={{ backgroundColor: Theme.lightBlueBgColor }}>
        <ScrollView contentContainerStyle={{ gap: Theme.space20, paddingVertical: Theme.space20 }}>
          {draw(made)}
        </ScrollView>
      </Screen>
    )
  }
}

/**
 * The type sets the look of the card and is independent of the type in the records. Each space is
 * built once from its record, and the drawing part runs again on every draw.
 */
const cards = (type: SpaceType, records: () => Wire.Space[], isLoading = false) =>
  once(
    () => records().map(record => new Space(record)),
    spaces =>
      spaces.map(space => {
        // Loading is a state of the Space object and not of the wire record, so it is set here.
        // The counters then show skeletons, as long as the space is not whole.
        if (isLoading) space.setLoading(true)
        return (
          <View key={space.id} style={{ alignItems: 'center' }}>
            <SpaceCard space={space} type={type} />
          </View>
        )
      }),
  )

/**
 * Does for the rows of the user's own spaces what cards does for cards, without a type, since
 * MySpaceListView is given none.
 */
const mine = (records: () => Wire.Space[], isLoading = false) =>
  once(
    () => records().map(record => new Space(record)),
    spaces =>
      spaces.map((space, at) => {
        if (isLoading) space.setLoading(true)
        // Each sample of this kind passes two records, so the one at index 1 is the last. With a
        // third record this test would mark the wrong row.
        return (
          <View key={space.id} style={{ paddingHorizontal: Theme.screenWidthPadding }}>
            <MySpaceListView space={space} backTo={{ screen: 'CommunityScreen' }} isLast={at === 1} />
          </View>
        )
      }),
  )

/**
 * Reused in turn by many, so neighbouring cards differ.
 */
const covers = [
  cover,
  addressOf(require('../../../backend/media/places/lake_cover.jpg')),
  addressOf(require('../../../backend/media/places/gym_cover.jpg')),
  whiteCover,
  '',
  addressOf(require('../../../backend/media/places/city_park_cover.jpg')),
]

/**
 * Makes 25 records with ids that count up from first: 100 to 124 for the people and 0 to 24 for
 * the places, so the two lists share none. The counts grow with the position, from 0 to 24 members
 * and from 0 to 7 × 24 = 168 followers. The covers repeat after six, so record 6 has the cover of
 * record 0.
 */
const many = (record: (changes: Partial<Wire.Space>) => Wire.Space, first = 0) =>
  Array.from({ length: 25 }, (_, at) =>
    record({
      id: `${first + at}`,
      members_count: at,
      followers_count: 7 * at,
      cover: covers[at % covers.length],
    }),
  )

/**
 * Grouped by what is drawn and then by state. Here failed covers banned spaces and a cover that is
 * no valid picture, and empty covers records with little more than a name, which test that the
 * layout holds without the optional parts.
 */
export const samples: Samples = {
  SpaceCard: {
    full: cards(SpaceType.Community, () => [place(), place({ id: '3', cover: whiteCover, avatar: '' })]),
    empty: cards(SpaceType.Community, () => [
      place({
        cover: '',
        name: say().longPlace,
        alias: '',
        brands: [],
        categories: kinds([say().kinds[0] ?? '']),
      }),
      { id: '3', name: say().place, type: SpaceType.Community },
    ]),
    loading: cards(SpaceType.Community, () => [place(), place({ id: '3', cover: '' })], true),
    failed: cards(SpaceType.Community, () => [
      place({ is_banned: true }),
      place({
        id: '3',
        cover: 'data:image/png,broken',
        name: say().longPlace,
        alias: 'the.society.of.evening.walkers.lindhaven',
      }),
    ]),
  },
  'SpaceCard person': {
    full: cards(SpaceType.SelfEmployed, () => [
      person(),
      person({ id: '3', avatar: '', alias: '', name: say().longPerson }),
      person({
        id: '4',
        alias: 'alexandra.featherstonehaugh.cholmondeley',
        name: say().longPerson,
        followers_count: 1284031,
      }),
    ]),
    failed: cards(SpaceType.SelfEmployed, () => [person({ is_banned: true })]),
  },
  MySpaceListView: {
    full: mine(() => [place(), place({ id: '3', cover: '', name: say().longPlace })]),
    empty: mine(() => [{ id: '3', name: say().place, type: SpaceType.Community }, person()]),
    loading: mine(() => [place(), person()], true),
    failed: mine(() => [
      place({ is_banned: true, membership: { id: '1', role: 'owner' } }),
      place({ id: '3', is_banned: true }),
    ]),
  },
  SpaceCardsRow: {
    full: once(
      () => [topList(many(person, 100)), topList(many(place))] as const,
      ([people, places]) => (
        <>
          <InterestProfileList list={people} />
          <InterestSpacesList list={places} />
        </>
      ),
    ),
  },
}
