/*
 * Shows the phone book once access is granted, and otherwise a spinner or a block that leads
 * towards access. All state sits in the shared contactsController; the screen decides between the
 * cases, and the inner Contacts component draws the sections already filtered by the search.
 * Loading, pulling to refresh and retrying go through the same loadContacts, whose results come
 * back as observable changes.
 */
import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { CallLookup } from '../../components/calls/CallLookup'
import { ContactListItem } from '../../components/contacts/ContactListItem'
import { useSnackAboveCorner } from '../../components/navigation/useSnackAboveCorner'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { RoundButton } from '../../elements/buttons/RoundButton'
import { SearchRow } from '../../elements/forms/SearchRow'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { useRefresh } from '../../elements/lists/useRefresh'
import { Spinner } from '../../elements/Spinner'
import { TitledScreen } from '../../elements/TitledScreen'
import type { ContactsSection } from '../../models/contacts/ContactsController'
import type { UserContact } from '../../models/contacts/UserContact'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** The phone book: who of it is here, and who can still be invited. */
export const ContactsScreen = observer(() => {
  // These functions are detached from the application object, so they have to work without `this`.
  const { model, allowContacts, loadContacts, navigateToContactCreateScreen } = appProvider.application
  const { callServiceController, contactsController } = model
  const { hasAccess, isRefusedForGood, loading, searchField } = contactsController
  useSnackAboveCorner()
  // The order of the cases matters. Access is tested first, so loading again keeps the list on
  // screen instead of replacing it with the spinner. Refusal for good comes next, because it needs
  // allowContacts and a button of its own; what remains is offered loadContacts. The add button
  // lies outside the keyboard view and is there in each case.
  return (
    <TitledScreen title={strings('contacts.title')} safearea={callServiceController.disableSafeArea}>
      {hasAccess && <SearchRow searchField={searchField} />}
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        {hasAccess ? (
          <Contacts />
        ) : loading ? (
          <Spinner size="large" style={styles.fill} />
        ) : isRefusedForGood ? (
          <EmptyContentBlock
            text={strings('contacts.permission')}
            imageSource={ImageAssets.space_empty}
            withButton
            buttonText={strings('permissions.settings')}
            buttonAction={() => unattended(allowContacts())}
          />
        ) : (
          <EmptyContentBlock
            text={strings('chat.description')}
            imageSource={ImageAssets.space_empty}
            onPress={() => unattended(loadContacts())}
          />
        )}
      </KeyboardAvoidingView>
      <View style={styles.add}>
        <RoundButton label={strings('contact.create')} onPress={navigateToContactCreateScreen} />
      </View>
      <CallLookup />
    </TitledScreen>
  )
})

/**
 * An observer of its own: it reads the search string, the sections and the failure flag, so typing
 * in the search redraws this list without running the whole screen again.
 */
const Contacts = observer(() => {
  const { model, loadContacts } = appProvider.application
  const refresh = useRefresh(loadContacts)
  // The refresh props are spread first, so a property of the same name written after them wins. A
  // failure puts the retry block above the entries and does not remove them; the text for an empty
  // list depends on the sections alone, so both can appear together.
  return (
    <ScrollListWithShadow<UserContact, ContactsSection>
      listType="SectionList"
      style={styles.fill}
      sectionListProps={{
        ...refresh,
        sections: model.contactsController.filteredSections,
        question: model.contactsController.searchString,
        // recordId has to be unique over all sections, since two rows with the same key would
        // confuse the list when it updates.
        keyExtractor: ({ recordId }) => `contact-${recordId}`,
        renderSectionHeader: ({ section }) => (
          <AppText role="heading" size={13} weight="500" color={Theme.grayIconColor} style={styles.heading}>
            {section.key}
          </AppText>
        ),
        renderItem: ({ item }) => <ContactListItem contact={item} />,
        // Until there is an answer nobody can be called, written to or invited.
        ListHeaderComponent: model.contactsController.failed ? (
          <View style={styles.failed}>
            <RetryBlock onPress={() => unattended(loadContacts())} />
          </View>
        ) : null,
        ListEmptyComponent: (
          <EmptyContentBlock text={strings('search.profile.empty')} imageSource={ImageAssets.empty_chats} />
        ),
        contentContainerStyle: styles.list,
      }}
    />
  )
})

/**
 * The add button floats over the list, so the list's bottom padding lets the last row scroll clear
 * of it. `end` instead of `right` moves the button to the other side in right-to-left languages.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  heading: {
    paddingTop: Theme.space16,
    paddingBottom: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  failed: { paddingTop: Theme.space16 },
  list: { paddingBottom: Theme.aligned(80) },
  add: { position: 'absolute', end: Theme.space8, bottom: Theme.space20 },
})
