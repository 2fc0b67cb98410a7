/*
 * Draws one transaction as a row: a picture, the description with its date, and the amount with
 * the fitting noun. The transaction model supplies all values, and both components observe it, so
 * a change in the model redraws the part that reads it. A press hands the transaction to the
 * application, which opens what belongs to it.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import { pointsNoun } from '../../models/points/pointsText'
import type { Transaction } from '../../models/points/Transaction'
import { formatPoints } from '../../utils/format'
import { Theme } from '../../utils/theme'

/** Points that came or went, and the way to what they were spent on. */
export const TransactionRow = observer(({ transaction }: { transaction: Transaction }) => {
  // Without a post there is nothing to open, so the row is disabled and is not announced as a
  // button. Incoming points are green, spent ones have the tint colour.
  const { amount, description, dateFormattedString, isIncomingPoints, post } = transaction
  return (
    <Touchable
      disabled={!post}
      accessibilityRole={post ? 'button' : 'none'}
      onPress={() => appProvider.application.openTransaction(transaction)}
      style={styles.row}
    >
      <Picture transaction={transaction} />
      <View style={styles.texts}>
        <AppText numberOfLines={1} weight="500" lineHeight={18} color={Theme.mainDark}>
          {description}
        </AppText>
        <AppText numberOfLines={1} size={13} lineHeight={18} color={Theme.darkGrayIconColor}>
          {dateFormattedString}
        </AppText>
      </View>
      <View style={styles.amount}>
        <AppText
          size={16}
          weight="700"
          lineHeight={20}
          color={isIncomingPoints ? Theme.greenColor : Theme.tintColor}
        >
          {formatPoints(amount)}
        </AppText>
        <AppText size={12} lineHeight={16} color={Theme.darkGrayIconColor}>
          {pointsNoun(amount)}
        </AppText>
      </View>
    </Touchable>
  )
})

/**
 * An observer of its own: the row does not read the cover or the ban, so a change in either
 * redraws just the picture.
 */
const Picture = observer(({ transaction }: { transaction: Transaction }) => {
  const { isIncomingPoints, isBanned, cover } = transaction
  // Comes first, so incoming points show the bag even if the transaction has a cover.
  if (isIncomingPoints)
    return (
      <GradientOverlay angle={135} appearance="dualColorsOrange" locations={[0.1, 1]} style={styles.picture}>
        <Icon name="bag" size={aligned(20)} color={Theme.bgColor} />
      </GradientOverlay>
    )
  // A cover wins over the ban: the blocked icon is reached only by outgoing transactions without a
  // cover.
  if (cover) return <FastImageWithIndicator source={{ uri: cover }} style={styles.picture} />
  return (
    <View style={[styles.picture, styles.noPicture]}>
      <Icon name={isBanned ? 'promoteBlocked' : 'promote'} size={aligned(20)} color={Theme.blueH600Color} />
    </View>
  )
})

/**
 * Used by the components only at render time, when the module has been evaluated to its end.
 */
const { aligned } = Theme

/**
 * All three kinds of picture share one square of 44, so the texts start at the same place in each
 * row. The texts take the width that is left, and long ones are cut to one line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: aligned(6),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  picture: {
    width: aligned(44),
    height: aligned(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Theme.space8,
  },
  noPicture: { backgroundColor: Theme.bg2GrayColor },
  texts: { flex: 1 },
  amount: { alignItems: 'flex-end' },
})
