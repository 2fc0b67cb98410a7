/*
 * Gives the pictures in the assets folder short names, so that screens ask for a name and not for
 * a path. A plain table holds one `require` for each picture, the type of the names is taken from
 * its keys, and the exported table joins the two. Loading the module runs every `require` at once,
 * and what each of them gives is a reference to a picture, not its pixels. Nothing changes the
 * table afterwards. A new picture needs one new line in the table, and its name is then known to
 * the type as well.
 */
import type { ImageRequireSource } from 'react-native'

/**
 * Each path is written out in full because the React Native bundler collects pictures from literal
 * `require` calls while it builds; a path put together at run time would not be found. A key need
 * not match its file: `unknownIcon` leads to `unknown_icon.png`, and `request_profile_empty` to
 * `Request_empty.png`, whose capital counts where the file system tells capitals apart. The
 * onboarding keys carry a language and a slide, and there are slides 2 to 5 for `ru`, `en` and
 * `ar` alone, so a key built from another language or number finds nothing.
 */
const pictures = {
  ads_empty: require('../../assets/images/ads_empty/ads_empty.png'),
  empty_chats: require('../../assets/images/empty_chats/empty_chats.png'),
  empty_news: require('../../assets/images/empty_news/empty_news.png'),
  empty_search: require('../../assets/images/empty_search/empty_search.png'),
  empty_brand_requests: require('../../assets/images/empty_brand_requests/empty_brand_requests.png'),
  empty_brand_archived_requests: require('../../assets/images/empty_brand_archived_requests/empty_brand_archived_requests.png'),
  notification_empty: require('../../assets/images/notification_empty/notification_empty.png'),
  request_empty: require('../../assets/images/request_empty/request_empty.png'),
  space_empty: require('../../assets/images/space_empty/space_empty.png'),
  transactions_empty: require('../../assets/images/transactions_empty/transactions_empty.png'),
  request_profile_empty: require('../../assets/images/request_profile_empty/Request_empty.png'),

  bottom_phone_background: require('../../assets/images/bottom_phone_background/bottom_phone_background.png'),
  top_phone_background: require('../../assets/images/top_phone_background/top_phone_background.png'),
  create_brand_info: require('../../assets/images/create_brand_info/create_brand_info.png'),
  gray_gradient_background: require('../../assets/images/gray_gradient_background/gray_gradient_background.png'),
  welcome_points: require('../../assets/images/welcome_points/welcome_points.png'),
  lock: require('../../assets/images/lock/lock.png'),

  login_google: require('../../assets/images/login_google/login_google.png'),
  login_apple: require('../../assets/images/login_apple/login_apple.png'),
  phone_login: require('../../assets/images/phone_login/phone_login.png'),
  login_facebook: require('../../assets/images/login_facebook/login_facebook.png'),
  face_id: require('../../assets/images/face_id/face_id.png'),

  marker_self_employed: require('../../assets/images/marker_self_employed/marker_self_employed.png'),
  marker_community: require('../../assets/images/marker_community/marker_community.png'),
  unknownIcon: require('../../assets/images/unknown_icon/unknown_icon.png'),
  marker_violet: require('../../assets/images/marker_violet/marker_violet.png'),
  map_pin_frame: require('../../assets/images/map_pin_frame/map_pin_frame.png'),
  map_my_marker: require('../../assets/images/map_my_marker/map_my_marker.png'),

  card_panel: require('../../assets/images/card_panel/card_panel.png'),
  default_avatar: require('../../assets/images/default_avatar/default_avatar.png'),
  send_message_btn: require('../../assets/images/send_message_btn/send_message_btn.png'),
  business_emoji: require('../../assets/images/business_emoji/business_emoji.png'),
  leisure_emoji: require('../../assets/images/leisure_emoji/leisure_emoji.png'),
  hobby_emoji: require('../../assets/images/hobby_emoji/hobby_emoji.png'),
  family_emoji: require('../../assets/images/family_emoji/family_emoji.png'),
  lifestyle_emoji: require('../../assets/images/lifestyle_emoji/lifestyle_emoji.png'),
  self_emoji: require('../../assets/images/self_emoji/self_emoji.png'),

  onboarding_ru_slide2: require('../../assets/images/onboarding_ru/slide_2/slide_2.png'),
  onboarding_ru_slide3: require('../../assets/images/onboarding_ru/slide_3/slide_3.png'),
  onboarding_ru_slide4: require('../../assets/images/onboarding_ru/slide_4/slide_4.png'),
  onboarding_ru_slide5: require('../../assets/images/onboarding_ru/slide_5/slide_5.png'),
  onboarding_en_slide2: require('../../assets/images/onboarding_en/slide_2/slide_2.png'),
  onboarding_en_slide3: require('../../assets/images/onboarding_en/slide_3/slide_3.png'),
  onboarding_en_slide4: require('../../assets/images/onboarding_en/slide_4/slide_4.png'),
  onboarding_en_slide5: require('../../assets/images/onboarding_en/slide_5/slide_5.png'),
  onboarding_ar_slide2: require('../../assets/images/onboarding_ar/slide_2/slide_2.png'),
  onboarding_ar_slide3: require('../../assets/images/onboarding_ar/slide_3/slide_3.png'),
  onboarding_ar_slide4: require('../../assets/images/onboarding_ar/slide_4/slide_4.png'),
  onboarding_ar_slide5: require('../../assets/images/onboarding_ar/slide_5/slide_5.png'),
}
/**
 * Taken from the table itself, so a misspelt name fails to compile and a removed picture shows up
 * wherever it is still used. The table has no annotation of its own for this reason: one with
 * plain string keys would widen this type to any string.
 */
type ImageAssetName = keyof typeof pictures

/** Every picture that comes with the application, by name. Tests in Node cannot load this file. */
export const ImageAssets: Readonly<Record<ImageAssetName, ImageRequireSource>> = pictures
