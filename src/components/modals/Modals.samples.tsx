/*
 * Shows the general modals in the sample viewer: sheets, dialogs, menus, alerts and snacks.
 * Opening renders a page of text and runs the given action with the running application, so a
 * modal appears above real content. The small builders below produce fresh configurations, and the
 * samples at the end combine them with the application's show operations or with app.modal.show.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Application } from '../../core/Application'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { SpacesSearchBlock } from '../../elements/forms/SpacesSearchBlock'
import { Icon } from '../../elements/Icon'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { ConfirmationModal } from '../../elements/modals/ConfirmationModal'
import { Screen } from '../../elements/Screen'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { ProxyField } from '../../models/kit/ProxyField'
import { showAlert } from '../../platform/alert'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** A page with something open above it. Its button opens it again, and so does a step back. */
export const Opening = ({ open }: { open: (application: Application) => void }) => {
  // The application is looked up when something opens, not when the page is rendered.
  const show = () => open(appProvider.application)
  // biome-ignore lint/correctness/useExhaustiveDependencies: opens once
  useEffect(show, [])
  return (
    <Screen safearea onHardwareBackPressed={show}>
      <AppText size={16} lineHeight={24} style={styles.body}>
        {`${strings('login.agreement.description')}\n\n`.repeat(4)}
      </AppText>
      <FloatButton text={strings('common.more')} onPress={show} />
    </Screen>
  )
}

const nothing = () => {}
/**
 * A function rather than a constant, so the text is translated when the alert opens and not when
 * the module loads.
 */
const ok = () => ({ text: strings('common.ok') })

/**
 * The second and third rows open something further while the menu's own handling of a press takes
 * its course. They refer to sheet and question, declared below, which works because the handlers
 * run after the module has loaded.
 */
const menu = (): ModalMenuItem[] => [
  { title: strings('chat.open'), onPress: nothing },
  { title: strings('common.share'), onPress: () => sheet(false)(appProvider.application), badge: 3 },
  {
    title: strings('common.delete'),
    onPress: () => appProvider.application.showConfirmModal(question()),
    warning: true,
  },
]

const question = () => ({
  title: strings('login.agreement'),
  text: strings('login.agreement.description'),
  confirmText: strings('common.accept'),
  onConfirm: nothing,
})

/**
 * The question with two more answers, set one below the other. Being spread first, the question's
 * fields could be overridden here.
 */
const agreement = () => ({
  ...question(),
  buttonsInVerticalRows: true,
  buttons: [
    { text: strings('common.terms'), action: nothing },
    { text: strings('common.privacy'), action: nothing },
  ],
})

/**
 * Adds cancel before and the confirming answer after the configuration's own buttons. A question
 * has none and gets two in all; an agreement brings terms and privacy and gets four: cancel,
 * terms, privacy, accept.
 */
const iosDialog =
  (config: ReturnType<typeof agreement> | ReturnType<typeof question>) =>
  (app: Application): void => {
    // The dialog is shown directly because confirmRenderer passes no look on. The buttons stand
    // after the spread, or the agreement's own two would replace the full row.
    app.modal.show(
      () => (
        <ConfirmationModal
          look="ios"
          {...config}
          buttons={[
            { text: strings('common.cancel'), action: nothing },
            ...('buttons' in config ? config.buttons : []),
            { text: config.confirmText, action: nothing },
          ]}
        />
      ),
      { type: 'dialog' },
    )
  }

/**
 * One flag chooses between two layouts. Tall means 30 rows, a search field, no fitting to the
 * content and closing by a tap outside; short means 4 rows, a height that follows them and no
 * closing by such a tap.
 */
const sheet = (tall: boolean) => (app: Application) => {
  // Reads as empty and drops whatever is written, so typing does not filter the rows.
  const searchField = new ProxyField({ getter: () => '', setter: nothing })
  const header = (
    <View style={styles.header}>
      <AppText size={18} weight="600">
        {strings('common.brands')}
      </AppText>
      <Icon name="close" size={16} color={Theme.grayIconColor} onPress={() => app.modal.hide()} />
    </View>
  )
  // The index starts at 0, hence the added 1: four rows end in 1 to 4. The number also keeps the
  // texts distinct, which matters because they serve as keys.
  const rows = Array.from({ length: tall ? 30 : 4 }, (_, at) => `${strings('common.brands')} ${at + 1}`)
  // No options are passed, unlike for the dialog above, so the type is left to the controller's
  // default.
  app.modal.show(() => (
    <BottomSheetModal
      modalController={app.modal}
      label={strings('common.brands')}
      adjustToContentHeight={!tall}
      closeOnOverlayTap={tall}
      HeaderComponent={
        <>
          {header}
          {tall && (
            <View style={styles.search}>
              <SpacesSearchBlock autofocus searchField={searchField} onSearchClear={nothing} />
            </View>
          )}
        </>
      }
      FloatingComponent={
        <Button withShadow text={strings('common.apply')} onPress={() => app.modal.hide()} />
      }
      renderer={() => (
        <View style={styles.body}>
          {rows.map(row => (
            <AppText key={row} size={16} lineHeight={24}>
              {row}
            </AppText>
          ))}
        </View>
      )}
    />
  ))
}

export const samples: Samples = {
  'Modal sheet': { full: () => <Opening open={sheet(false)} /> },
  'Modal tall sheet': { full: () => <Opening open={sheet(true)} /> },
  'Modal alert': {
    full: () => (
      <Opening
        open={() =>
          showAlert({ title: '', text: strings('common.internet_connection.error'), buttons: [ok()] })
        }
      />
    ),
  },
  Snack: {
    full: () => <Opening open={app => app.showSnackMessage(strings('common.internet_connection.error'))} />,
  },
  'Snack to close': {
    full: () => (
      <Opening open={app => app.showSnackMessageAlways(strings('common.internet_connection.error'))} />
    ),
  },
  'Snack over a menu': {
    full: () => (
      <Opening
        open={app => {
          // The menu has to open first, since the sample is about a snack that arrives while a
          // menu is already there.
          app.showMenuModal(menu())
          app.showSnackMessageWithOk(strings('login.agreement.description'))
        }}
      />
    ),
  },
  'Modal question': { full: () => <Opening open={app => app.showConfirmModal(question())} /> },
  'Modal long answer': {
    // The longer text follows the spread and so wins over the question's own confirmText.
    full: () => (
      <Opening
        open={app =>
          app.showConfirmModal({ ...question(), confirmText: strings('profile.public.activate.20') })
        }
      />
    ),
  },
  'Modal long answer of iOS': {
    full: () => (
      <Opening
        open={app => iosDialog({ ...question(), confirmText: strings('profile.public.activate.20') })(app)}
      />
    ),
  },
  'Modal notice': {
    full: () => <Opening open={app => app.showConfirmModal({ ...question(), confirmOnly: true })} />,
  },
  'Modal agreement': { full: () => <Opening open={app => app.showConfirmModal(agreement())} /> },
  'Modal question of iOS': { full: () => <Opening open={app => iosDialog(question())(app)} /> },
  'Modal agreement of iOS': { full: () => <Opening open={app => iosDialog(agreement())(app)} /> },
  'Modal menu': { full: () => <Opening open={app => app.showMenuModal(menu())} /> },
  'Modal menu of iOS': { full: () => <Opening open={app => app.showBottomSheetMenu(menu())} /> },
}

/**
 * The body style serves both the page's text and the sheet's rows, so a change to its bottom
 * padding moves both.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Theme.space16,
  },
  search: { flexDirection: 'row', paddingHorizontal: Theme.space16, paddingBottom: Theme.space8 },
  body: { padding: Theme.space16, paddingBottom: Theme.aligned(80), gap: Theme.space16 },
})
