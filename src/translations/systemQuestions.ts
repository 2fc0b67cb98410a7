/*
 * Holds the sentences that iOS shows when the app first asks for the camera, contacts, location,
 * microphone or photos, in each interface language. They do not pass through `strings` and do not
 * follow `setI18nConfig`: the system draws the question itself. The only import is a type, so
 * reading the table loads no translations. The record is complete by type: a language added to
 * `AVAILABLE_LANGS` does not compile until it has all six answers here. The app's name stands
 * inside the contacts and location sentences of every language, so a new name means twelve edits.
 */
import type { Language } from '.'

/**
 * The names are Apple's own keys for an app's property list, so they must stay letter for letter
 * as they are: the system finds no explanation under another spelling, and iOS ends an app that
 * reaches for protected data without one. Saving to the photo library and reading from it are
 * separate permissions, hence two keys for photos. A key added to this union must be answered in
 * all six languages before the table compiles, and one taken out must leave all of them.
 */
type Question =
  | 'NSCameraUsageDescription'
  | 'NSContactsUsageDescription'
  | 'NSLocationWhenInUseUsageDescription'
  | 'NSMicrophoneUsageDescription'
  | 'NSPhotoLibraryAddUsageDescription'
  | 'NSPhotoLibraryUsageDescription'

/** Why we ask, in an iPhone's own questions. They are part of the build, not of the code that runs. */
export const systemQuestions: Record<Language, Record<Question, string>> = {
  en: {
    NSCameraUsageDescription:
      'Take photos and videos for posts, stories and your profile, and be seen in calls.',
    NSContactsUsageDescription: 'Find friends who already use Borvanite, and invite the others.',
    NSLocationWhenInUseUsageDescription: 'Borvanite shows people, places and news around you.',
    NSMicrophoneUsageDescription: 'Be heard in calls and in the videos you record.',
    NSPhotoLibraryAddUsageDescription: 'Save pictures to your photos.',
    NSPhotoLibraryUsageDescription: 'Choose photos and videos for posts, stories and your profile.',
  },
  ru: {
    NSCameraUsageDescription:
      'Снимайте фото и видео для публикаций, историй и профиля и показывайте себя во время звонков.',
    NSContactsUsageDescription: 'Найдите друзей, которые уже в Borvanite, и пригласите остальных.',
    NSLocationWhenInUseUsageDescription: 'Borvanite показывает людей, места и новости рядом с вами.',
    NSMicrophoneUsageDescription: 'Чтобы вас было слышно в звонках и в ваших видео.',
    NSPhotoLibraryAddUsageDescription: 'Сохраняйте изображения в свои фото.',
    NSPhotoLibraryUsageDescription: 'Выбирайте фото и видео для публикаций, историй и профиля.',
  },
  fr: {
    NSCameraUsageDescription:
      'Prenez des photos et des vidéos pour vos publications, vos stories et votre profil, et montrez-vous pendant les appels.',
    NSContactsUsageDescription: 'Retrouvez vos amis déjà sur Borvanite et invitez les autres.',
    NSLocationWhenInUseUsageDescription:
      'Borvanite vous montre les personnes, les lieux et l’actualité autour de vous.',
    NSMicrophoneUsageDescription: 'Faites-vous entendre pendant les appels et dans vos vidéos.',
    NSPhotoLibraryAddUsageDescription: 'Enregistrez des images dans vos photos.',
    NSPhotoLibraryUsageDescription:
      'Choisissez des photos et des vidéos pour vos publications, vos stories et votre profil.',
  },
  ar: {
    NSCameraUsageDescription:
      'لالتقاط الصور ومقاطع الفيديو لمنشوراتك وقصصك وملفك الشخصي، وليراك الآخرون في المكالمات.',
    NSContactsUsageDescription: 'للعثور على أصدقائك الموجودين في Borvanite ودعوة الآخرين.',
    NSLocationWhenInUseUsageDescription: 'يعرض Borvanite الأشخاص والأماكن والأخبار من حولك.',
    NSMicrophoneUsageDescription: 'ليسمعك الآخرون في المكالمات وفي مقاطع الفيديو التي تسجلها.',
    NSPhotoLibraryAddUsageDescription: 'لحفظ الصور في ألبومك.',
    NSPhotoLibraryUsageDescription: 'لاختيار الصور ومقاطع الفيديو لمنشوراتك وقصصك وملفك الشخصي.',
  },
  tr: {
    NSCameraUsageDescription:
      'Paylaşımlarınız, hikayeleriniz ve profiliniz için fotoğraf ve video çekin, aramalarda görünün.',
    NSContactsUsageDescription: 'Borvanite kullanan arkadaşlarınızı bulun, diğerlerini davet edin.',
    NSLocationWhenInUseUsageDescription: 'Borvanite yakınınızdaki insanları, yerleri ve haberleri gösterir.',
    NSMicrophoneUsageDescription: 'Aramalarda ve çektiğiniz videolarda sesiniz duyulsun.',
    NSPhotoLibraryAddUsageDescription: 'Görselleri fotoğraflarınıza kaydedin.',
    NSPhotoLibraryUsageDescription:
      'Paylaşımlarınız, hikayeleriniz ve profiliniz için fotoğraf ve video seçin.',
  },
  zh: {
    NSCameraUsageDescription: '用于为帖子、快拍和个人资料拍摄照片和视频，以及进行视频通话。',
    NSContactsUsageDescription: '用于查找已在使用 Borvanite 的好友，并邀请其他人。',
    NSLocationWhenInUseUsageDescription: 'Borvanite 会显示您身边的人、地点和动态。',
    NSMicrophoneUsageDescription: '用于通话和录制视频时收录您的声音。',
    NSPhotoLibraryAddUsageDescription: '用于将图片保存到您的相册。',
    NSPhotoLibraryUsageDescription: '用于为帖子、快拍和个人资料选择照片和视频。',
  },
}
