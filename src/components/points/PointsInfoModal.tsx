/*
 * Shows a sheet that explains points in two paragraphs, followed by one tile for each earning
 * rule. The rules come from the same list as in WelcomePointsModal, so a new rule appears in both,
 * and its key serves as both caption and React key.
 */
import { StyleSheet, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetText } from '../../elements/infoSheet/SheetText'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { earningRules } from './earningRules'

/** What points are for, and how to earn them. */
export const PointsInfoModal = ({ ctrl }: { ctrl: ModalController }) => (
  <InfoSheet ctrl={ctrl} title={strings('points.borvanite')} titleIcon="money">
    <SheetText>{strings('points.info')}</SheetText>
    <SheetText>{strings('points.social')}</SheetText>
    {earningRules.map(({ icon, key }) => (
      <View key={key} style={styles.tile}>
        <Icon name={icon} size={aligned(20)} color={Theme.tintColor} style={styles.icon} />
        <SheetText weight="700" color={Theme.mainDark} style={styles.label}>
          {strings(key)}
        </SheetText>
      </View>
    ))}
  </InfoSheet>
)

/**
 * Must stay above the styles, which call it while the module loads.
 */
const { aligned } = Theme

/**
 * The icon lies outside the flow, so the label is centred in the whole tile. The icon covers 30 to
 * 50 from the start, and the padding of 60 keeps the text 10 clear of it.
 */
const styles = StyleSheet.create({
  tile: {
    minHeight: aligned(53),
    justifyContent: 'center',
    paddingVertical: aligned(6),
    paddingHorizontal: aligned(60),
    borderRadius: aligned(10),
    backgroundColor: Theme.lightGrayColor,
  },
  icon: { position: 'absolute', start: aligned(30) },
  label: { textAlign: 'center' },
})
