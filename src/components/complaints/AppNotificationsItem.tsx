/*
 * Draws one decision as a row and opens its complaint on a press. Whether the user is the author
 * picks the icon and its colour, and whether the complaint has been viewed picks the weight of the
 * title. A press on an unseen complaint reports it as viewed through the application and then
 * navigates; the row itself keeps no state and follows the item.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { Complaint } from '../../models/complaints/Complaint'
import { nameCapitals } from '../../utils/nameCapitals'
import { Theme } from '../../utils/theme'

/** What the moderators decided. The title is bold until the user has opened it. */
export const AppNotificationsItem = observer(({ item }: { item: Complaint }) => {
  const { id, isAuthor, isViewed, notificationTitle, complaintName, approvedDateFormatted } = item
  const open = () => {
    const { navigateToComplain, setComplaintViewed } = appProvider.application
    // Started without waiting, so a slow request does not hold up the navigation below. A
    // complaint that was viewed before sends no request.
    if (!isViewed) unattended(setComplaintViewed(id))
    navigateToComplain(id)
  }
  // Empty texts are left out altogether, since even an empty element would add the column's gap to
  // the height.
  return (
    <Touchable onPress={open} style={styles.row}>
      <Icon
        name={isAuthor ? 'success' : 'warning'}
        size={aligned(22)}
        color={isAuthor ? Theme.greenColor : Theme.tintColor}
      />
      <View style={styles.texts}>
        {notificationTitle !== '' && (
          <AppText size={16} weight={isViewed ? '400' : '700'} lineHeight={20}>
            {notificationTitle}
          </AppText>
        )}
        {complaintName !== '' && (
          <AppText color={Theme.darkGrayIconColor} style={nameCapitals('capitalize')}>
            {complaintName}
          </AppText>
        )}
        {approvedDateFormatted !== '' && (
          <AppText color={Theme.darkGrayIconColor}>{approvedDateFormatted}</AppText>
        )}
      </View>
      <Icon name="next" size={aligned(14)} color={Theme.grayIconColor} />
    </Touchable>
  )
})

/**
 * The component above may use this because its body runs only on rendering, after the module has
 * loaded. The styles below read it at once, so it has to stay before them.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: aligned(76),
    gap: Theme.space14,
    paddingVertical: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1, gap: aligned(3) },
})
