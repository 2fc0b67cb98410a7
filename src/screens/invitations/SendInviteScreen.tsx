/*
 * Shows an invitation link with the ways to pass it on, all of them carried out by the
 * InviteGenerator from the route. The generator's observed fields choose the view: a retry block
 * after a failure, a spinner while the link is missing, then the link with its buttons and QR
 * code. The first load is up to whoever opens the screen; here it is only repeated, by a press or
 * when missed reads are run again.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { FittedText } from '../../elements/FittedText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Icon } from '../../elements/Icon'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { InviteGenerator } from '../../models/invitations/InviteGenerator'
import { strings } from '../../translations'
import { quoted } from '../../translations/quoted'
import { Theme } from '../../utils/theme'

/**
 * The route comes in as a prop with a plain shape, so the screen can also be drawn without a
 * navigator, by passing an object.
 */
interface Props {
  route: {
    params: {
      ctrl: InviteGenerator
      /**
       * With a subtitle the header has two lines and is not centred. An empty subtitle counts as
       * none, so no empty quotation marks appear.
       */
      titles: { screen: string; subtitle?: string; link: string }
      /** The user's own link, whose success is counted. */
      isMyProfileInvite?: boolean
    }
  }
}

/** An invitation link, to be copied, handed on or shown as a picture. */
export const SendInviteScreen = observer(({ route }: Props) => {
  // Methods of ctrl are handed on below without their object, as in onPress={ctrl.load}, so they
  // must stay bound to the instance.
  const { ctrl, titles, isMyProfileInvite } = route.params
  // The effect below returns what missedReads.onRepeat gives back, and React calls that as the
  // cleanup. With ctrl among the dependencies, another generator is registered in place of the
  // former one.
  const { missedReads, navigateBack, navigateToInviteStatistics } = appProvider.application
  // An empty referralLink means that there is no link yet. Both must be read during render for the
  // observer to notice their changes.
  const { referralLink, failed } = ctrl
  // What failed for want of a network comes by itself when that is back.
  useEffect(() => missedReads.onRepeat(ctrl.load), [missedReads, ctrl])
  // A failure replaces the whole body, even if a link is there. Otherwise the link box is drawn at
  // once with a spinner, and the buttons and the QR code wait for the link, since they would have
  // nothing to share or save before. The label of the link box names the action first and then the
  // link, so a screen reader tells what a press does. Picture and download label form one
  // touchable, so a press on either saves the code.
  return (
    <Screen>
      <ScreenHeader
        title={titles.screen}
        subtitle={titles.subtitle && quoted(titles.subtitle)}
        centered={!titles.subtitle}
        titleAppearance={titles.subtitle ? 'dualLine' : 'singleLine'}
        left={{ icon: 'back', onPress: () => navigateBack() }}
      />
      {failed ? (
        <RetryBlock onPress={ctrl.load} />
      ) : (
        <ScrollListWithShadow
          listType="ScrollView"
          scrollViewProps={{ contentContainerStyle: styles.content }}
        >
          <Caption text={titles.link} />
          {referralLink ? (
            <Touchable
              aria-label={`${strings('common.copy')}, ${referralLink}`}
              onPress={ctrl.onCopyToClipboard}
              style={styles.link}
            >
              <Icon name="copy" size={Theme.fontSize18} color={Theme.tintColor} />
              <FittedText size={16} style={styles.address}>
                {referralLink}
              </FittedText>
            </Touchable>
          ) : (
            <View style={styles.link}>
              <Spinner />
            </View>
          )}
          {referralLink !== '' && (
            <>
              <Button text={strings('common.recommend')} onPress={ctrl.onPressShareLink} />
              {isMyProfileInvite && (
                <ButtonOutlined text={strings('common.statistic')} onPress={navigateToInviteStatistics} />
              )}
              <Caption text={strings('invite.qr')} />
              <Touchable
                aria-label={strings('common.download.qr')}
                onPress={ctrl.onPressSaveQRCode}
                style={styles.code}
              >
                <FastImageWithIndicator source={{ uri: ctrl.qrCodeUri }} style={styles.picture} />
                <View style={styles.download}>
                  <Icon name="download" size={Theme.fontSize18} color={Theme.tintColor} />
                  <AppText weight="600" color={Theme.tintColor} style={styles.address}>
                    {strings('common.download.qr')}
                  </AppText>
                </View>
              </Touchable>
            </>
          )}
        </ScrollListWithShadow>
      )}
    </Screen>
  )
})

/**
 * Announced as a heading, which lets screen readers jump between the parts. The capitals come from
 * the style, so translations can be written in normal case.
 */
const Caption = ({ text }: { text: string }) => (
  <AppText role="heading" size={13} weight="500" color={Theme.grayIconColor} style={styles.caption}>
    {text}
  </AppText>
)

const { aligned } = Theme

/**
 * The link box has the same style and minimum height with the spinner as with the link, so a link
 * of one line does not shift what is below. The address may shrink, which keeps a long link beside
 * its icon instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  content: {
    gap: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingBottom: aligned(40),
  },
  caption: { marginTop: Theme.space16, textTransform: 'uppercase' },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Theme.space10,
    minHeight: aligned(50),
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.space16,
    borderRadius: Theme.inputBorderRadius,
    backgroundColor: Theme.bg2GrayColor,
  },
  address: { flexShrink: 1 },
  code: { alignSelf: 'center', alignItems: 'center', gap: Theme.space14 },
  picture: { width: aligned(120), height: aligned(120) },
  download: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
})
