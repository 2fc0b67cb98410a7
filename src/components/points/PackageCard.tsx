/*
 * Draws one package of points as a card that can be pressed: its name, the points and their price
 * in roubles, and a row for each feature. The card keeps no state; the package and the opening
 * flag come from the parent, which also handles the press. The active package disables the card,
 * loses its arrow and gets ticks in place of plus signs.
 */
import { StyleSheet, View } from 'react-native'
import type { Wire } from '../../api/ServerTypes'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import { pointsText } from '../../models/points/pointsText'
import { strings } from '../../translations'
import { formatPoints } from '../../utils/format'
import { Theme } from '../../utils/theme'

interface PackageCardProps {
  /**
   * Both amounts arrive in hundredths: an amountTo of 150000 is shown as 1500 points, an
   * amountFrom of 25000 as 250 ₽.
   */
  sold: Wire.PaymentPackage
  /** Its checkout is about to open. */
  isOpening: boolean
  onPress(): unknown
}

/** Points for sale, with what comes along. The package that the user has cannot be bought again. */
export const PackageCard = ({ sold, isOpening, onPress }: PackageCardProps) => {
  // Fields missing from the answer fall back to an empty name, zero amounts and no features. A
  // feature that starts with "#" is a heading: "#extra" is looked up as "extra" and drawn bold.
  // Features also serve as React keys, so they must differ within a package.
  const { name = '', amountTo = 0, amountFrom = 0, features = [], active } = sold
  return (
    <Touchable disabled={active} aria-busy={isOpening} onPress={onPress} style={styles.card}>
      <View style={styles.row}>
        <AppText size={16} weight="700" lineHeight={22} color={Theme.mainDark} style={styles.text}>
          {strings(name)}
        </AppText>
        {isOpening ? (
          <Spinner aria-hidden />
        ) : (
          !active && <Icon name="next" size={Theme.fontSize16} color={Theme.grayIconColor} />
        )}
      </View>
      <View style={styles.row}>
        <Icon name="money" size={aligned(24)} color={Theme.tintColor} />
        <View style={styles.text}>
          <AppText size={16} weight="700" lineHeight={22} color={Theme.mainDark}>
            {pointsText(amountTo / 100)}
          </AppText>
          <AppText lineHeight={20} color={Theme.darkGrayIconColor}>
            {`${formatPoints(amountFrom / 100)} ₽`}
          </AppText>
        </View>
      </View>
      {features.map(feature => (
        <View key={feature} style={styles.row}>
          <View style={styles.sign}>
            <Icon name={active ? 'done' : 'plus'} size={Theme.fontSize14} color={Theme.tintColor} />
          </View>
          <AppText
            weight={feature.startsWith('#') ? '700' : undefined}
            lineHeight={20}
            color={Theme.textDarkBlueH900}
            style={styles.text}
          >
            {strings(feature.replace(/^#/, ''))}
          </AppText>
        </View>
      ))}
    </Touchable>
  )
}

/**
 * Declared below the component, which is fine because the component reads it only when it renders.
 * The styles are built at once and need it above them.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  card: {
    gap: Theme.space12,
    padding: Theme.space18,
    marginBottom: Theme.space10,
    borderRadius: Theme.space12,
    backgroundColor: Theme.bgColor,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  sign: { width: aligned(24), alignItems: 'center' },
  text: { flex: 1 },
})
