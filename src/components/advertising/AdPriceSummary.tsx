/*
 * Shows the reach and price from the form's quote beside the user's balance, and offers support
 * when the points do not suffice. The form decides whether the quote fits the present values and
 * whether the balance is enough; this code only turns those answers into opacity, colour and the
 * help block. The balance comes from the profile, not from the quote, so it does not fade with the
 * other figures.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Icon } from '../../elements/Icon'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { pointsNoun } from '../../models/points/pointsText'
import { strings } from '../../translations'
import { formatPoints } from '../../utils/format'
import { Theme } from '../../utils/theme'

/** What the advertisement costs, whom it reaches, and the points that pay for it. */
export const AdPriceSummary = observer(({ form }: { form: AdsCreateOrEditForm }) => {
  const { model, navigateToSupport, showAdvertisingDiapasonModal } = appProvider.application
  const { quote, isEnoughCash, isPriced } = form
  /** Figures of other values than the sliders show are not to be relied on. */
  const opacity = isPriced ? 1 : quote.terms ? 0.3 : 0
  // Wraps the figures that depend on the quote. They are opaque when priced, at 0.3 when the quote
  // has terms but is not the current one, and at 0 before there are any terms. Even at 0 the text
  // is laid out, so the row does not jump when the price arrives.
  const figure = (text: string) => (
    <Animated.View aria-busy={!isPriced} style={[fading, { opacity }]}>
      <Figure text={text} />
    </Animated.View>
  )
  // A lack of points shows twice: in the colour of the balance and in the help block below the
  // rows. The info icon passes on the quote itself, from which the sheet takes its counts.
  return (
    <View style={styles.panel}>
      <Row name="advertising.coverage" onInfo={() => showAdvertisingDiapasonModal(quote)}>
        {figure(formatPoints(quote.coverage))}
      </Row>
      <Row name="advertising.budget">{figure(`${quote.price} ${pointsNoun(quote.price)}`)}</Row>
      <Row name="advertising.point.total">
        <Figure text={model.profile.cash.balanceText} color={isEnoughCash ? undefined : Theme.tintColorOld} />
      </Row>
      {!isEnoughCash && (
        <View style={styles.help}>
          <AppText lineHeight={20}>{strings('advertising.point.add.notification')}</AppText>
          <ButtonOutlined text={strings('common.support.short')} onPress={() => navigateToSupport()} />
        </View>
      )}
      <AppText lineHeight={20} color={Theme.darkGrayIconColor}>
        {strings('points.explanations')}
      </AppText>
    </View>
  )
})

interface RowProps {
  /**
   * A translation key, not the text itself.
   */
  name: string
  /**
   * Without it the row has no info icon.
   */
  onInfo?: () => void
}

/**
 * The name's part takes the free width and pushes the figure to the end of the row. The text
 * inside may shrink, so a long name wraps and leaves room for the icon.
 */
const Row = ({ name, onInfo, children }: PropsWithChildren<RowProps>) => (
  <View style={styles.row}>
    <View style={styles.name}>
      <AppText size={16} lineHeight={22} style={styles.text}>
        {strings(name)}
      </AppText>
      {onInfo && (
        <Icon name="infoRound" size={aligned(16)} color={Theme.blueGrayIconColor} onPress={onInfo} />
      )}
    </View>
    {children}
  </View>
)

/**
 * Without a colour the choice is left to `AppText`.
 */
const Figure = ({ text, color }: { text: string; color?: string }) => (
  <AppText size={16} lineHeight={22} weight="600" color={color}>
    {text}
  </AppText>
)

const { aligned } = Theme

/**
 * Understood by the animated view, not by a plain `View`: a change of opacity, say from 0.3 to 1,
 * takes 300 ms instead of happening at once.
 */
const fading = { transitionProperty: 'opacity', transitionDuration: 300 } as const

const styles = StyleSheet.create({
  panel: {
    gap: Theme.space16,
    paddingTop: Theme.space24,
    paddingHorizontal: Theme.screenWidthPadding,
    // The button floats over the end of the page.
    paddingBottom: aligned(120),
    borderTopStartRadius: aligned(16),
    borderTopEndRadius: aligned(16),
    backgroundColor: Theme.lightGrayColor,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  text: { flexShrink: 1 },
  help: {
    gap: Theme.space12,
    padding: Theme.space16,
    borderRadius: aligned(12),
    backgroundColor: Theme.bgColor,
  },
})
