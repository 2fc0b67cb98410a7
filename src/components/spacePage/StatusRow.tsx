/*
 * Shows the status of a space and, for its owner, makes it a button that opens the sheet for
 * editing it. The same text element serves both cases, bare or wrapped in the touchable. Saving
 * goes on elsewhere, and this row only watches the draft to show a spinner meanwhile.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import { StatusForm, statusDraft } from '../../models/spacePage/StatusForm'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** What a space says of the moment. Its owner can change that. */
export const StatusRow = observer(({ space }: { space: Space }) => {
  const { status, isOwner, openBottomSheet } = space
  // Four cases follow: a visitor sees the status or nothing, the owner sees the status or a grey
  // one-line invitation to add one.
  if (!status && !isOwner) return null
  const text = (
    <AppText
      allowFontScaling={false}
      numberOfLines={status ? 2 : 1}
      lineHeight={19}
      color={status ? Theme.mainDark : Theme.grayIconColor}
      style={styles.text}
    >
      {status || strings('status.add')}
    </AppText>
  )
  if (!isOwner) return text
  // The draft lives in the model, so the row can see it being sent although the form is not its
  // own. Without a draft this is undefined, which counts as not saving.
  const isSaving = appProvider.application.model.editDrafts.find(statusDraft(space), StatusForm)?.sending
  return (
    <Touchable aria-busy={Boolean(isSaving)} onPress={openBottomSheet} style={styles.row}>
      {text}
      {isSaving ? (
        <Spinner aria-hidden />
      ) : (
        <Icon name="pen" size={Theme.aligned(18)} color={Theme.grayIconColor} />
      )}
    </Touchable>
  )
})

/**
 * The row is 44 high for the finger, but the margins of -4 above and below make it take only 44 -
 * 8 = 36 of the layout.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: Theme.aligned(44),
    marginVertical: Theme.aligned(-4),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Theme.space14,
  },
  text: { flexShrink: 1, textAlign: 'center' },
})
