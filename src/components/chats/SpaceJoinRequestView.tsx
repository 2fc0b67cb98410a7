/*
 * Shows one join request as a card: the person on top, the possible answers below. Pressing the
 * person leads to their page, and the answers hand the whole request back to the caller, which
 * does the deciding. A banned person can only be declined; anyone else can also be approved or
 * written to. The card keeps no state of its own and takes what it shows from the request.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Button } from '../../elements/buttons/Button'
import { ButtonBlue } from '../../elements/buttons/ButtonBlue'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Touchable } from '../../elements/Touchable'
import type { SpaceJoinRequest } from '../../models/spacePage/SpaceJoinRequest'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { nameCapitals } from '../../utils/nameCapitals'
import { Theme } from '../../utils/theme'

interface SpaceJoinRequestViewProps {
  request: SpaceJoinRequest
  /**
   * Typed unknown because the result is dropped. An async function fits, but the card does not
   * wait for it, so a rejection has to be handled inside that function.
   */
  onApprove: (request: SpaceJoinRequest) => unknown
  onDecline: (request: SpaceJoinRequest) => unknown
}

/** Somebody who asks to join a space, and what its owner can answer. */
export const SpaceJoinRequestView = observer((props: SpaceJoinRequestViewProps) => {
  const { request, onApprove, onDecline } = props
  const { name, profession, cover, isBanned, spaceName, userId, userSpaceId, isDeciding } = request
  const { navigateToPerson, onChatWithUserId } = appProvider.application
  // Built once for two places. Beside the chat button, half gives it an equal share of the row's
  // width. For a banned person it stands alone in the card's column, where flex would act on the
  // height, so half is left out.
  const decline = (
    <ButtonOutlined
      idBold
      text={strings('common.decline')}
      disabled={isDeciding}
      onPress={() => onDecline(request)}
      style={[styles.button, !isBanned && styles.half]}
    />
  )
  // Without a userSpaceId the person cannot be pressed, and request.user is checked again on the
  // press because it is a separate field that may be missing. While isDeciding holds, approve and
  // decline are both disabled, so a second answer cannot follow the first; the chat button stays
  // usable.
  return (
    <View style={styles.card}>
      <Touchable
        disabled={!userSpaceId}
        onPress={() => request.user && navigateToPerson(request.user)}
        style={styles.person}
      >
        <AvatarBlock image={cover} size="medium" isBlocked={isBanned} />
        <View style={styles.texts}>
          <AppText numberOfLines={1} size={16} weight="600" lineHeight={22}>
            {name}
          </AppText>
          {!!profession && (
            <AppText numberOfLines={1} size={13} lineHeight={18} color={Theme.darkGrayIconColor}>
              {profession}
            </AppText>
          )}
          <AppText
            numberOfLines={1}
            size={13}
            weight="500"
            lineHeight={18}
            color={Theme.grayIconColor}
            style={nameCapitals('uppercase')}
          >
            {withValue(strings('common.space'), spaceName)}
          </AppText>
        </View>
      </Touchable>
      {isBanned ? (
        decline
      ) : (
        <>
          <Button
            text={strings('common.approve')}
            disabled={isDeciding}
            onPress={() => onApprove(request)}
            style={styles.button}
          />
          <View style={styles.pair}>
            {decline}
            <ButtonBlue
              icon="chat"
              text={strings('common.chat')}
              onPress={() => onChatWithUserId(userId)}
              style={styles.half}
            />
          </View>
        </>
      )}
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  card: { gap: Theme.space12, paddingBottom: Theme.space24 },
  person: { flexDirection: 'row', gap: Theme.space12 },
  texts: { flex: 1 },
  button: { height: aligned(36), borderRadius: aligned(10) },
  pair: { flexDirection: 'row', gap: Theme.space8 },
  half: { flex: 1 },
})
