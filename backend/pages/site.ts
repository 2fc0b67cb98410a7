/*
 * Holds the legal texts in English and Arabic and renders the one asked for by name.
 */
import { page } from './page.ts'

/**
 * Each entry is a title followed by its paragraphs. The last two letters of a key must be the
 * language code, since legalPage reads the language from them.
 */
const legal: Record<string, [title: string, ...paragraphs: string[]]> = {
  license_agreement_en: [
    'User agreement',
    'Be kind, publish only what is yours, and do not use the service to harm or deceive anybody.',
    'Content that breaks these rules is removed, and accounts that keep breaking them are closed.',
  ],
  privacy_policy_en: [
    'Privacy policy',
    'We keep what you enter and the position that you choose to show, and use both only to run the service.',
    'You can hide your profile from the map or delete your account at any time.',
  ],
  license_agreement_ar: [
    'اتفاقية المستخدم',
    'كن لطيفا، وانشر ما يخصك فقط، ولا تستخدم الخدمة لإيذاء أحد أو خداعه.',
    'نحذف المحتوى الذي يخالف هذه القواعد، ونغلق الحسابات التي تكرر المخالفة.',
  ],
  privacy_policy_ar: [
    'سياسة الخصوصية',
    'نحتفظ بما تدخله وبالموقع الذي تختار إظهاره، ونستخدمهما لتشغيل الخدمة فقط.',
    'يمكنك إخفاء ملفك عن الخريطة أو حذف حسابك في أي وقت.',
  ],
}

/** The legal pages by the names that the configuration gives them. */
export const legalPage = (name: string): string | undefined => {
  // An unknown name leaves the title undefined; the body is still put together, but the return
  // below drops it.
  const [title, ...paragraphs] = legal[name] ?? []
  const body = `<h1>${title}</h1>${paragraphs.map(text => `<p>${text}</p>`).join('')}
<p class="quiet" dir="ltr">Sample text of the local backend.</p>`
  // "privacy_policy_ar" gives "ar", for which page sets the direction from right to left.
  return title && page({ title, body, language: name.slice(-2) })
}
