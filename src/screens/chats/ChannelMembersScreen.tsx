/*
 * Shows the members of one channel under a header with a back button. The controller comes in
 * through the route and goes to `LoadedChannel`, whose render function receives the channel and
 * hands its members to the list. Rows are keyed by `user_id`, then by the id of the nested user,
 * and by the position only if both are missing.
 */
import { StyleSheet } from 'react-native'
import { ChannelMember } from '../../components/chats/ChannelMember'
import { LoadedChannel } from '../../components/chats/LoadedChannel'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { List } from '../../elements/lists/List'
import { Screen } from '../../elements/Screen'
import type { ChannelController } from '../../models/chats/ChannelController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  route: { params: { ctrl: ChannelController } }
}

/** Who takes part in a conversation. */
export const ChannelMembersScreen = ({ route }: Props) => {
  const { ctrl } = route.params
  // Goes to the channel screen by name, with the controller's own route params, instead of one
  // step back in the history. The target is therefore the same wherever this screen was opened
  // from.
  const goBack = () => appProvider.application.navigate(AppScreens.Channel, ctrl.routeParams)
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={strings('common.member.many')}
        left={{ icon: 'back', onPress: goBack }}
      />
      <LoadedChannel ctrl={ctrl}>
        {({ members }) => (
          <List
            data={members}
            keyExtractor={({ user_id, user }, index) => user_id ?? user?.id ?? `${index}`}
            renderItem={({ item }) => <ChannelMember {...item} />}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
          />
        )}
      </LoadedChannel>
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: Theme.aligned(15), paddingBottom: Theme.aligned(80) },
})
