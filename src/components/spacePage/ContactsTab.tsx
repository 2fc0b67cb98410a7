/*
 * Lists the ways to reach a space: address with map, phone, email, website and working hours. Each
 * row appears only if its data is there, so a space without any of them shows an empty tab. A tap
 * acts on the value, by opening the route, dialling or opening a link, and a long press on phone,
 * email or website copies it.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { clipboardText } from '../../utils/clipboardText'
import { checkUrlAndOpen, dial, openWebsite } from '../../utils/links'
import { Theme } from '../../utils/theme'
import { ContactsRow } from '../spaces/ContactsRow'
import { ContactsTabMapView } from './ContactsTabMapView'
import { WorkSchedule } from './WorkSchedule'

/** How a space is reached. */
export const ContactsTab = observer(({ space }: { space: Space }) => {
  // The website does not depend on `contacts` alone, and its row is left out for a space with
  // `hasNft`.
  const { contacts, hasNft, websiteFromContactsOrSpace: website, workScheduleTab } = space
  // Without contacts the empty object makes all three undefined, so their rows drop out instead of
  // the destructuring throwing.
  const { phone, email, location } = contacts ?? {}
  const showWay = () => appProvider.application.navigateToSpaceLocation(space)
  // Made even without a number, but then the row that uses it is not drawn.
  const copyPhone = copying(phone?.number ?? '', 'phone.copy', 'phone.number.copied')
  // The `!!` turns an empty string into `false`. A bare `''` from `&&` would be a text outside a
  // text element, which React Native does not accept in a view.
  return (
    <View style={styles.tab}>
      {location && (
        <>
          <ContactsRow label={strings('space.address')} value={location.value} onPress={showWay} />
          <ContactsTabMapView location={location} onPress={showWay} />
        </>
      )}
      {!!phone?.number && (
        <ContactsRow
          label={strings('common.phone')}
          value={phone.number}
          // Nobody calls themselves.
          onPress={space.isOwnSpace ? copyPhone : () => dial(phone)}
          onLongPress={copyPhone}
        />
      )}
      {!!email && (
        <ContactsRow
          label={strings('common.email')}
          value={email}
          onPress={() => checkUrlAndOpen(`mailto:${email}`)}
          onLongPress={copying(email, 'email.copy', 'email.copied')}
        />
      )}
      {!!website && !hasNft && (
        <ContactsRow
          label={strings('common.website')}
          value={website}
          onPress={() => openWebsite(website)}
          onLongPress={copying(website, 'website.copy', 'website.copied')}
        />
      )}
      {workScheduleTab?.visible && workScheduleTab.isValid && (
        <View>
          <ContactsRow label={strings('common.schedule')} />
          <WorkSchedule item={workScheduleTab.data} />
        </View>
      )}
    </View>
  )
})

/**
 * Returns a handler and copies nothing yet. The title and message are translated when the handler
 * runs, not when the row is drawn.
 */
const copying = (value: string, title: string, message: string) => () =>
  clipboardText(value, { title: strings(title), message: strings(message) })

const styles = StyleSheet.create({
  tab: { paddingHorizontal: Theme.space16, paddingVertical: Theme.aligned(15) },
})
