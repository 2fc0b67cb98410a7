/** A thousand spaces as the application lists them, or with `?alone` their names in the bare library. */
import { FlashList } from '@shopify/flash-list'
import { registerRootComponent } from 'expo'
import { Text } from 'react-native'
import { SpaceType } from '../../../src/api/ServerTypes'
import { SpaceListItem } from '../../../src/components/spaces/SpaceListItem'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { List } from '../../../src/elements/lists/List'
import { Surroundings } from '../../../src/elements/Surroundings'
import { Space } from '../../../src/models/spaces/Space'
import { setI18nConfig } from '../../../src/translations'
import { offer } from '../steps'
import { scrollABit, scrollToEnd } from './scroll'

setI18nConfig()
// The application is in place before any row is rendered.
appProvider.setApplication(new Application())

const professions = ['Book club', 'Bakery', 'Photographer', 'Coffee and cake', 'Swimming club']

/**
 * The remainders mix the rows in a way that is the same in every run. Number 60 is self-employed,
 * a book club at a distance of 2400, without a picture but with a brand, as 60 divides by both 20
 * and 12.
 */
const spaces = Array.from(
  { length: 1000 },
  (_, at) =>
    new Space({
      id: `${at}`,
      name: `The Slow Readers ${at}`,
      type: at % 2 ? SpaceType.Community : SpaceType.SelfEmployed,
      profession: professions[at % professions.length],
      distance: at * 40,
      avatar: at % 20 ? `/avatar.jpg?${at % 50}` : '',
      brands: at % 12 ? [] : [{ id: '1', short_name: 'Lantern', space_id: '2' }],
    }),
)

/**
 * Rows of 76 points make 76,000 for the thousand, the length that the scrolling steps count on.
 */
const Plain = () => (
  <FlashList
    data={spaces}
    keyExtractor={({ id }) => id}
    renderItem={({ item }) => <Text style={{ height: 76 }}>{item.name}</Text>}
  />
)

const Own = () => (
  <List
    data={spaces}
    keyExtractor={({ id }) => id}
    renderItem={({ item }) => <SpaceListItem space={item} />}
  />
)

/**
 * Chosen once as the page loads, so one page measures one kind of row only.
 */
const Rows = location.search === '?alone' ? Plain : Own

registerRootComponent(() => (
  <Surroundings>
    <Rows />
  </Surroundings>
))
// The short scroll comes first, so that the code of the rows has run before the long one.
offer({ 'the first rows': scrollABit, 'all 1,000 rows': scrollToEnd })
