/*
 * Lists the user's advertisements in two tabs under a header with the points balance, and offers
 * ways to buy points or add an advertisement. The rows, the loading and failure flags and the
 * balance are read from the shared model. One load function refills it for the pull to refresh,
 * the return to the screen and the retry button. Only the chosen tab and the scroll offset are
 * kept here.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { AdvertisingItem } from '../../components/advertising/AdvertisingItem'
import { useReturn } from '../../components/navigation/useReturn'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { RoundButton } from '../../elements/buttons/RoundButton'
import { Icon } from '../../elements/Icon'
import { CollapsingList, type CollapsingListHandle } from '../../elements/lists/CollapsingList'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { FiltersList } from '../../elements/lists/FiltersList'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { useRefresh } from '../../elements/lists/useRefresh'
import { MyAdvertisingSkeleton } from '../../elements/skeletons'
import { useSnackAbove } from '../../elements/snackPlace'
import { TitledScreen } from '../../elements/TitledScreen'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

type Tab = 'active' | 'archived'

/** The user's advertisements and the points that pay for them. */
export const AdvertisingScreen = observer(() => {
  // These methods are taken off the application and called without it, so they have to work
  // without a receiver.
  const { model, getUserCash4Ads, getMyAdvertisingList, showMenuModal, modal } = appProvider.application
  // The flags decide what stands in for missing rows: isEmpty with loading gives the skeleton,
  // isEmpty with failed gives the retry button, and the rest gives the empty text. When isEmpty is
  // false, a tab without rows shows the empty text even during a load or after a failure. The tabs
  // are hidden only when isEmpty holds and nothing is loading.
  const { activeAds, completedAds, isEmpty, loading, failed } = model.myAdsList
  // The archived tab shows completedAds and is labelled with the text for cancelled ones.
  const [tab, setTab] = useState<Tab>('active')
  const list = useRef<CollapsingListHandle>(null)
  const offset = useSharedValue(0)
  // Both requests start together. The promise rejects as soon as one of them fails, while the
  // other still runs on and may fill its part of the model.
  const load = () => Promise.all([getUserCash4Ads(), getMyAdvertisingList()])
  const { refreshing, onRefresh } = useRefresh(load)
  useWelcome()
  // CORNER is declared further down the module. That works because this line runs on render, after
  // the whole module has been evaluated.
  useSnackAbove(CORNER)
  // Points may have been bought or spent there, also by a request whose answer got lost.
  useReturn(() => unattended(load()))

  const create = () => {
    // The menu that offered this action is closed first, so it does not stay open when the choice
    // of a place begins.
    modal.hide()
    appProvider.application.showChoosePlaceForAdvertising()
  }
  return (
    <TitledScreen title={strings('common.advertising')} right={() => <PayButton />}>
      <View style={styles.body}>
        <CollapsingList
          top={list}
          offset={offset}
          covered={0}
          header={<Balance />}
          pinned={
            (!isEmpty || loading) && (
              <View style={styles.tabs}>
                <FiltersList<Tab>
                  isLoading={isEmpty}
                  data={[
                    { id: 'active', text: strings('common.active') },
                    { id: 'archived', text: strings('common.canceled') },
                  ]}
                  value={tab}
                  onSelect={chosen => {
                    // Both tabs share one list and its scroll position. Going to the first row
                    // before the data changes keeps the user from landing in the middle of the
                    // other tab. The ref is null until the list is mounted, hence the optional
                    // call.
                    list.current?.toFirstRow()
                    setTab(chosen)
                  }}
                />
              </View>
            )
          }
          data={tab === 'active' ? activeAds : completedAds}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <AdvertisingItem item={item} />
            </View>
          )}
          ListEmptyComponent={
            isEmpty && loading ? (
              <MyAdvertisingSkeleton />
            ) : isEmpty && failed ? (
              <RetryBlock onPress={() => unattended(load())} />
            ) : (
              <EmptyContentBlock text={strings('advertising.empty')} imageSource={ImageAssets.ads_empty} />
            )
          }
          showsVerticalScrollIndicator={false}
          refreshing={refreshing}
          onRefresh={onRefresh}
          contentContainerStyle={styles.list}
        />
      </View>
      <View style={styles.create}>
        <RoundButton
          label={strings('common.advertising.add')}
          onPress={() => showMenuModal([{ title: strings('common.advertising.add'), onPress: create }])}
        />
      </View>
    </TitledScreen>
  )
})

/** The first points are a present, which is shown once. */
const useWelcome = () => {
  // Runs once per mount, after the first render. The flag is kept in the model and not in the
  // component, so opening the screen again does not show the present again.
  useEffect(() => {
    const { model, showWelcomePointsModal } = appProvider.application
    if (model.wasWelcomePointsModalOpen) return
    showWelcomePointsModal()
    model.setWasWelcomePointsModalOpen()
  }, [])
}

const PayButton = () => (
  <Touchable
    aria-label={strings('points.buy')}
    onPress={() => appProvider.application.navigateToPoints()}
    hitSlop={Theme.smallElementsHitSlop}
    style={styles.pay}
  >
    <Icon name="money" size={aligned(18)} color={Theme.tintColor} />
    <Icon name="plus" size={aligned(12)} color={Theme.tintColor} />
  </Touchable>
)

/**
 * An observer of its own, so a change of the balance can redraw this header without the screen and
 * its list.
 */
const Balance = observer(() => {
  const { model, showPointsInfoModal } = appProvider.application
  return (
    <View style={styles.balance}>
      <AppText size={24} weight="700" lineHeight={30} color={Theme.mainDark}>
        {model.profile.cash.balanceText}
      </AppText>
      <Icon
        name="infoRound"
        size={Theme.fontSize18}
        color={Theme.grayIconColor}
        onPress={showPointsInfoModal}
      />
    </View>
  )
})

/**
 * CORNER and the styles are computed while the module loads, so this has to stand above them.
 * PayButton can use it from higher up because its body runs later.
 */
const { aligned } = Theme

/** How far the round button reaches up. */
const CORNER = Theme.space30 + aligned(44)

/**
 * The create button floats over the list at the same space30 from the bottom that CORNER starts
 * from, so the two have to change together. The bottom padding of the list lets the last row
 * scroll out from behind the button.
 */
const styles = StyleSheet.create({
  body: { flex: 1, backgroundColor: Theme.lightBlueBgColor },
  tabs: { backgroundColor: Theme.bgColor },
  row: { paddingTop: Theme.space20, paddingHorizontal: Theme.screenWidthPadding },
  list: { paddingBottom: aligned(100) },
  create: { position: 'absolute', bottom: Theme.space30, end: Theme.space8 },
  pay: { flexDirection: 'row', alignItems: 'center' },
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: aligned(70),
    gap: Theme.space12,
    backgroundColor: Theme.bgColor,
  },
})
