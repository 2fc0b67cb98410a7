/*
 * Fills the sheet of a selected space: a header that stays in place, and below it a list of
 * contacts that scrolls. The header holds what is known at once, and its measured height goes back
 * to MapBottomSheet, which uses it as the lowest snap point. The contacts depend on details that
 * may arrive later, so they show a spinner until directionCtrl reports an answer or the space
 * already has tabs.
 */
import { BottomSheetScrollView } from '@gorhom/bottom-sheet'
import { observer } from 'mobx-react-lite'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { ScrollShadowOverlayHoc } from '../../elements/lists/ScrollShadowOverlayHoc'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { checkUrlAndOpen, dial, openWebsite } from '../../utils/links'
import { Theme } from '../../utils/theme'
import { WorkSchedule } from '../spacePage/WorkSchedule'
import { ContactsRow } from '../spaces/ContactsRow'
import { CloseSheetButton } from './CloseSheetButton'
import { NftLinkBlock } from './NftLinkBlock'
import { RouteRow } from './RouteRow'
import { SpaceSummary } from './SpaceSummary'
import { WalkingDistance } from './WalkingDistance'

interface SpaceMapInfoBlockProps {
  /**
   * Observed by the components below, so details that are filled in later appear without a new
   * prop.
   */
  space: Space
  /** Of what the map knows at once. The rest arrives later, below it. */
  handleContentLayout: (event: LayoutChangeEvent) => void
}

/**
 * The header must stay outside the scroll view, or its height would no longer be that of the
 * lowest position. The list uses the sheet library's own scroll view, which lets scrolling and
 * dragging the sheet share one gesture. A press on the summary opens the screen of the space.
 */
export const SpaceMapInfoBlock = observer(({ space, handleContentLayout }: SpaceMapInfoBlockProps) => (
  <>
    <View onLayout={handleContentLayout} style={styles.header}>
      <View style={styles.top}>
        <View style={styles.fill}>
          <Touchable
            useGestureHandler
            onPress={() => appProvider.application.navigateToSpaceScreen(space.id)}
            style={styles.space}
          >
            <SpaceSummary space={space}>
              <WalkingDistance distance={space.distanceFormatted} />
            </SpaceSummary>
          </Touchable>
        </View>
        <CloseSheetButton />
      </View>
      <RouteRow space={space} address={space.address} />
    </View>
    <ScrollShadowOverlayHoc style={styles.contacts}>
      {onScroll => (
        <BottomSheetScrollView onScroll={onScroll} contentContainerStyle={styles.list}>
          <Contacts space={space} />
        </BottomSheetScrollView>
      )}
    </ScrollShadowOverlayHoc>
  </>
))

/**
 * Each row appears only if its value is there, so a space without details ends up with an empty
 * list and no message.
 */
const Contacts = observer(({ space }: { space: Space }) => {
  const { hasNft, contacts, websiteFromContactsOrSpace: website, workScheduleTab } = space
  // isTold decides between spinner and list, while loading, which also marks a running route
  // request in RouteRow, holds back the schedule alone.
  const { isTold, loading } = appProvider.application.model.mapController.directionCtrl
  // Contacts may be missing altogether, in which case neither phone nor email gets a row.
  const { phone } = contacts ?? {}
  const email = contacts?.email
  // Shared by the gallery link and the website row. Only one of them is shown: with hasNft set the
  // link stands in for the row.
  const visit = () => openWebsite(website)
  // Tabs that are already known are shown straight away, even if isTold is still false. Once it is
  // true, a space without tabs no longer waits.
  if (!isTold && space.tabs.isEmpty) return <Spinner />
  // The text values are tested with a ternary and not with &&, because an empty string would
  // otherwise become a child outside of a text element, which React Native does not allow.
  return (
    <>
      {hasNft && <NftLinkBlock useGestureHandler onPress={visit} />}
      {phone?.number ? (
        <ContactsRow
          useGestureHandler
          label={strings('common.phone')}
          value={phone.number}
          onPress={() => dial(phone)}
        />
      ) : null}
      {email ? (
        <ContactsRow
          useGestureHandler
          label={strings('common.email')}
          value={email}
          onPress={() => checkUrlAndOpen(`mailto:${email}`)}
        />
      ) : null}
      {website && !hasNft ? (
        <ContactsRow useGestureHandler label={strings('common.website')} value={website} onPress={visit} />
      ) : null}
      {!loading && workScheduleTab?.visible && workScheduleTab.isValid && (
        <View>
          <ContactsRow label={strings('common.schedule')} />
          <WorkSchedule item={workScheduleTab.data} />
        </View>
      )}
    </>
  )
})

/**
 * The summary's wrapper takes the free width, which keeps the close button at the far end of the
 * row.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: {
    gap: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingTop: Theme.space8,
    paddingBottom: Theme.space16,
  },
  top: { flexDirection: 'row', gap: Theme.space12 },
  space: { flexDirection: 'row', gap: Theme.space12 },
  contacts: { borderTopWidth: Theme.aligned(1), borderTopColor: Theme.bgColorLightGray },
  list: { paddingHorizontal: Theme.screenWidthPadding, paddingVertical: Theme.space8 },
})
