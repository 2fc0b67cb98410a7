/*
 * Connects route keys with functions that return the component to draw. Each require stands inside
 * such a function, so the module of a screen runs when its function is first called, and later
 * calls get it from the module cache. The table may leave keys out, and screenOf fills those gaps
 * with the placeholder. What require returns is not checked against the table's type, so a
 * misspelt path or export shows up only when the screen is loaded or drawn.
 */
import type { ComponentType } from 'react'
import type { RouteKey } from './routeLists'

/**
 * Four routes below return this same component: SpaceJoin, CreateBrandRequestScreen,
 * BrandAmbassadorRequest and SpaceAdministrationRequest. A change to the form's screen therefore
 * reaches all of them.
 */
const requestForm = () => require('../../screens/chats/RequestFormScreen').RequestFormScreen
/**
 * The chats that go with the four request forms share one component in the same way.
 */
const requestChat = () => require('../../screens/chats/RequestChatScreen').RequestChatScreen

/**
 * The screen of each route, loaded when the route first opens. A route that is not listed shows a
 * placeholder with its name.
 */
const loaders: { [K in RouteKey]?: () => ComponentType } = {
  // Routes takes this key out of the stack by its name, so renaming it here means renaming it
  // there and in the list of tab routes.
  LoadingScreen: () => require('../../screens/start/LoadingScreen').LoadingScreen,
  Welcome: () => require('../../screens/start/WelcomeScreen').WelcomeScreen,
  SignInScreen: () => require('../../screens/signIn/SignInScreen').SignInScreen,
  LoginWithPhoneScreen: () => require('../../screens/signIn/LoginWithPhoneScreen').LoginWithPhoneScreen,
  ConfirmationCode: () => require('../../screens/signIn/ConfirmationCodeScreen').ConfirmationCodeScreen,
  SignUpTypeScreen: () => require('../../screens/signUp/SignUpTypeScreen').SignUpTypeScreen,
  BannedProfileScreen: () => require('../../screens/signIn/BannedProfileScreen').BannedProfileScreen,
  // Spaces, MyNews, Channels, CommunityScreen and SpaceProfileScreen are the sections of the tab
  // bar. Their keys must match those of tabItems, which the bar uses to find caption, icon and
  // action.
  Spaces: () => require('../../screens/spaces/SpacesScreen').SpacesScreen,
  CommunityScreen: () => require('../../screens/spaces/CommunityScreen').CommunityScreen,
  Channels: () => require('../../screens/chats/ChannelsScreen').ChannelsScreen,
  Channel: () => require('../../screens/chats/ChannelScreen').ChannelScreen,
  ChannelMembers: () => require('../../screens/chats/ChannelMembersScreen').ChannelMembersScreen,
  Thread: () => require('../../screens/chats/ThreadScreen').ThreadScreen,
  MembershipChats: () => require('../../screens/chats/MembershipChatsScreen').MembershipChatsScreen,
  SpaceCreateScreen: () => require('../../screens/spaceForms/SpaceCreateScreen').SpaceCreateScreen,
  SpaceEditScreen: () => require('../../screens/spaceForms/SpaceEditScreen').SpaceEditScreen,
  MyNews: () => require('../../screens/feed/MyNewsScreen').MyNewsScreen,
  SingleNewsScreen: () => require('../../screens/feed/SingleNewsScreen').SingleNewsScreen,
  // Listed among the tab routes, as are MembershipChats and the two feeds ProfileNewsFeed and
  // InterestingFeedScreen, so the bar stays visible under it in the tab container.
  Space: () => require('../../screens/spacePage/SpaceScreen').SpaceScreen,
  SpaceSettingsMembers: () =>
    require('../../screens/spacePage/SpaceSettingsMembersScreen').SpaceSettingsMembersScreen,
  SpaceSubscribers: () => require('../../screens/spacePage/SpaceSubscribersScreen').SpaceSubscribersScreen,
  SubscriptionsScreen: () => require('../../screens/spacePage/SubscriptionsScreen').SubscriptionsScreen,
  SpaceProfileScreen: () => require('../../screens/spacePage/SpaceProfileScreen').SpaceProfileScreen,
  ProfileNewsFeed: () => require('../../screens/feed/ProfileNewsFeedScreen').ProfileNewsFeedScreen,
  InterestingFeedScreen: () => require('../../screens/feed/InterestingFeedScreen').InterestingFeedScreen,
  CommentsScreen: () => require('../../screens/feed/CommentsScreen').CommentsScreen,
  // One of the routes for which Routes turns off the swipe back, like InterestsSelector, Support
  // and AdvertisingCreate. A new screen with unsaved input needs an entry in that list too.
  CreateOrEditPost: () => require('../../screens/feed/CreateOrEditPostScreen').CreateOrEditPostScreen,
  PostAttachmentsScreen: () => require('../../screens/feed/PostAttachmentsScreen').PostAttachmentsScreen,
  UsersListScreen: () => require('../../screens/feed/UsersListScreen').UsersListScreen,
  TopListScreen: () => require('../../screens/spaces/TopListScreen').TopListScreen,
  VideoScreen: () => require('../../screens/calls/VideoScreen').VideoScreen,
  CallHistory: () => require('../../screens/calls/CallHistoryScreen').CallHistoryScreen,
  Contacts: () => require('../../screens/contacts/ContactsScreen').ContactsScreen,
  ContactCreate: () => require('../../screens/contacts/ContactCreateScreen').ContactCreateScreen,
  // While Profile or Tutorials is the shown route of the tab container, MyTabBar draws nothing,
  // because routesWithoutBar names both.
  Profile: () => require('../../screens/account/ProfileScreen').ProfileScreen,
  ProfileSettings: () => require('../../screens/account/ProfileSettingsScreen').ProfileSettingsScreen,
  InterestsSelector: () => require('../../screens/account/InterestsSelectorScreen').InterestsSelectorScreen,
  PrivateSettingsScreen: () => require('../../screens/account/PrivateSettingsScreen').PrivateSettingsScreen,
  TermsAndConditions: () =>
    require('../../screens/account/TermsAndConditionsScreen').TermsAndConditionsScreen,
  SendInviteScreen: () => require('../../screens/invitations/SendInviteScreen').SendInviteScreen,
  InviteStatisticScreen: () => require('../../screens/account/InviteStatisticScreen').InviteStatisticScreen,
  CreateComplain: () => require('../../screens/complaints/CreateComplainScreen').CreateComplainScreen,
  FeedBack: () => require('../../screens/complaints/FeedBackScreen').FeedBackScreen,
  Complain: () => require('../../screens/complaints/ComplainScreen').ComplainScreen,
  Support: () => require('../../screens/complaints/SupportScreen').SupportScreen,
  AdvertisingScreen: () => require('../../screens/advertising/AdvertisingScreen').AdvertisingScreen,
  AdvertisingCreate: () =>
    require('../../screens/advertising/AdvertisingCreateScreen').AdvertisingCreateScreen,
  // The export has its words in another order than the key, so neither can be derived from the
  // other: the key ends in PreviewNew, the component in PreviewScreenNew.
  AdvertisingPreviewNew: () =>
    require('../../screens/advertising/AdvertisingPreviewScreenNew').AdvertisingPreviewScreenNew,
  AdvertisingStatisticsScreen: () =>
    require('../../screens/advertising/AdvertisingStatisticsScreen').AdvertisingStatisticsScreen,
  PointsScreen: () => require('../../screens/points/PointsScreen').PointsScreen,
  Payment: () => require('../../screens/points/PaymentScreen').PaymentScreen,
  Transactions: () => require('../../screens/points/TransactionsScreen').TransactionsScreen,
  Calendar: () => require('../../screens/points/CalendarScreen').CalendarScreen,
  CaptureVideo: () => require('../../screens/media/CaptureVideoScreen').CaptureVideoScreen,
  Home: () => require('../../screens/start/HomeScreen').HomeScreen,
  Slider: () => require('../../screens/start/SliderScreen').SliderScreen,
  BrandRequestsScreen: () => require('../../screens/chats/BrandRequestsScreen').BrandRequestsScreen,
  SpaceJoin: requestForm,
  CreateBrandRequestScreen: requestForm,
  BrandAmbassadorRequest: requestForm,
  SpaceAdministrationRequest: requestForm,
  SpaceJoinChat: requestChat,
  CreateBrandRequestChatScreen: requestChat,
  BrandAmbassadorChat: requestChat,
  SpaceAdministrationChat: requestChat,
  Tutorials: () => require('../../screens/tours/TutorialsScreen').TutorialsScreen,
  ViewAdsNew: () => require('../../screens/advertising/ViewAdsNew').ViewAdsNew,
  StoryPreviewNew: () => require('../../screens/stories/StoryPreviewScreenNew').StoryPreviewScreenNew,
  StoryView: () => require('../../screens/stories/StoryViewScreen').StoryViewScreen,
  Verification: () => require('../../screens/signUp/VerificationScreen').VerificationScreen,
}

/**
 * As lazy as the entries of the table: its module is not loaded as long as no route without an
 * entry is opened.
 */
const placeholder = () => require('../../screens/start/PlaceholderScreen').PlaceholderScreen

/**
 * Returns the function itself and does not call it, so asking for a screen loads nothing yet. Keys
 * without any screen, such as Job, are already ruled out by RouteKey. The same key gives the same
 * function each time.
 */
export const screenOf = (key: RouteKey): (() => ComponentType) => loaders[key] ?? placeholder
