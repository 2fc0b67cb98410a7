/*
 * Sums up the user's list of advertisements in three rows: running, ended, and the views of both
 * kinds together. No total is stored; each is worked out anew on rendering, and the observer
 * follows changes in the list.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetText } from '../../elements/infoSheet/SheetText'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** How all of the user's advertisements do together. */
export const AdvertisingTotalStatsModal = observer(({ ctrl }: { ctrl: ModalController }) => {
  const ads = appProvider.application.model.myAdsList.list
  const ended = ads.filter(({ archived }) => archived).length
  // Five advertisements with two archived give 3 and 2. The starting 0 matters for an empty list,
  // where `reduce` would throw without it. `as const` keeps each row a pair of key and number for
  // the destructuring below.
  const rows = [
    ['advertising.active', ads.length - ended],
    ['advertising.completed', ended],
    ['statistics.view', ads.reduce((views, { currentViews }) => views + currentViews, 0)],
  ] as const
  return (
    <InfoSheet ctrl={ctrl} closeOnOverlayTap title={strings('advertising.statistics')}>
      {rows.map(([key, total]) => (
        <View key={key} style={styles.row}>
          <SheetText style={styles.name}>{strings(key)}</SheetText>
          <SheetText weight="600" color={Theme.mainDark}>
            {String(total)}
          </SheetText>
        </View>
      ))}
    </InfoSheet>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space16 },
  name: { flex: 1 },
})
