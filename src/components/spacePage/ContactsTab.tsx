import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { checkUrlAndOpen, dial, openWebsite } from '../../utils/links'
import { Theme } from '../../utils/theme'
import { ContactsRow } from '../spaces/ContactsRow'
import { WorkSchedule } from './WorkSchedule'

/** How a space is reached. */
export const ContactsTab = observer(({ space }: { space: Space }) => {
  const { contacts, websiteFromContactsOrSpace: website, workScheduleTab } = space
  const phone = contacts?.phone?.number
  const email = contacts?.email
  return (
    <View style={styles.tab}>
      {!!phone && <ContactsRow label={strings('common.phone')} value={phone} onPress={() => dial(phone)} />}
      {!!email && (
        <ContactsRow
          label={strings('common.email')}
          value={email}
          onPress={() => checkUrlAndOpen(`mailto:${email}`)}
        />
      )}
      {!!website && (
        <ContactsRow label={strings('common.website')} value={website} onPress={() => openWebsite(website)} />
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

const styles = StyleSheet.create({
  tab: { paddingHorizontal: Theme.space16, paddingVertical: Theme.aligned(15) },
})
