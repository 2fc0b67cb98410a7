/*
 * Sells packages of points and leads to the transaction history. The main screen looks at
 * availableGateways and draws one of three bodies: a wait while it is unset, the packages when it
 * has entries, and a pointer to support when it is an empty list. The state lives in
 * model.paymentController, which the observers here read, while taps go back through methods of
 * appProvider.application. The useReturn callback reloads the packages and calls recognisePayment,
 * so the body can change without a tap.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useReturn } from '../../components/navigation/useReturn'
import { PackageCard } from '../../components/points/PackageCard'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Icon } from '../../elements/Icon'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Spinner } from '../../elements/Spinner'
import { TitledScreen } from '../../elements/TitledScreen'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** Where points are bought, and the way to their history. */
export const PointsScreen = observer(() => {
  // These methods are called without their object, here and as onPress handlers, so they have to
  // work without a receiver.
  const { model, showPointsInfoModal, navigateToTransactionsScreen, loadPaymentPackages, recognisePayment } =
    appProvider.application
  // An unset value and an empty list mean different things here. Unset gives Awaited, [] has
  // length 0 and gives FromSupport, and a list with one gateway gives Packages. Turning unset into
  // [] would send users to support while the answer is still on its way.
  const { availableGateways } = model.paymentController
  // What was bought is no longer for sale, even if nobody heard how the checkout ended.
  useReturn(() => {
    // Both calls start at once and neither waits for the other, so they may finish in either
    // order.
    unattended(loadPaymentPackages())
    unattended(recognisePayment())
  })
  return (
    <TitledScreen
      title={strings('common.points')}
      right={{ icon: 'infoRound', onPress: showPointsInfoModal }}
    >
      <Touchable onPress={navigateToTransactionsScreen} style={styles.history}>
        <Icon name="time" size={Theme.fontSize20} color={Theme.tintColor} />
        <AppText size={16} lineHeight={22} color={Theme.mainDark} style={styles.label}>
          {strings('transaction.history')}
        </AppText>
        <Icon name="next" size={Theme.fontSize16} color={Theme.grayIconColor} />
      </Touchable>
      {!availableGateways ? <Awaited /> : availableGateways.length ? <Packages /> : <FromSupport />}
    </TitledScreen>
  )
})

/**
 * Stands in until the gateways are known. The failed flag is read in here, so a change to it
 * redraws this part by itself.
 */
const Awaited = observer(() => {
  const { model, loadPaymentPackages } = appProvider.application
  // The spinner is the default and the retry block needs failed to be set. A tap on retry starts
  // the same load again, and the spinner returns once failed is cleared.
  if (!model.paymentController.failed) return <Spinner size="large" style={styles.spinner} />
  return <RetryBlock onPress={() => unattended(loadPaymentPackages())} />
})

/**
 * Drawn when there is at least one gateway. The list of packages is a separate value: if it is
 * empty, the scroll area is simply blank.
 */
const Packages = observer(() => {
  const { model, startNewPayment } = appProvider.application
  // chosenId marks the card whose payment is being opened. With packages '1', '2' and '3' and a
  // chosenId of '2', the second card alone gets isOpening. The comparison is strict, so both ids
  // must have the same type.
  const { paymentPackageList, chosenId } = model.paymentController
  return (
    <ScrollListWithShadow
      listType="ScrollView"
      shadowOpacity={0.8}
      style={styles.packages}
      scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.list }}
    >
      {paymentPackageList.map(sold => (
        <PackageCard
          key={sold.id}
          sold={sold}
          isOpening={sold.id === chosenId}
          onPress={() => startNewPayment(sold)}
        />
      ))}
    </ScrollListWithShadow>
  )
})

/** Nobody takes payments here. */
const FromSupport = () => (
  <View style={styles.support}>
    <AppText role="heading" size={13} weight="500" color={Theme.darkGrayIconColor} style={styles.caption}>
      {strings('points.add')}
    </AppText>
    <View style={styles.help}>
      <AppText lineHeight={20} color={Theme.textDarkBlueH900} style={styles.hint}>
        {strings('advertising.point.add.notification')}
      </AppText>
      <ButtonOutlined
        text={strings('common.support.short')}
        onPress={() => appProvider.application.navigateToSupport()}
      />
    </View>
  </View>
)

/**
 * Built once, when the module loads. The flex of label takes the free width of the history row and
 * so pushes the arrow to its end.
 */
const styles = StyleSheet.create({
  history: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Theme.aligned(52),
    gap: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  label: { flex: 1 },
  spinner: { marginTop: Theme.aligned(40) },
  packages: { flex: 1, backgroundColor: Theme.bg2GrayColor },
  list: { padding: Theme.screenWidthPadding, paddingBottom: Theme.space30 },
  support: { gap: Theme.space12, padding: Theme.screenWidthPadding },
  caption: { textTransform: 'uppercase' },
  help: {
    gap: Theme.space16,
    padding: Theme.space18,
    borderRadius: Theme.space12,
    backgroundColor: Theme.lightGrayColor,
  },
  hint: { textAlign: 'center' },
})
