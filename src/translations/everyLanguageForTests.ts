import { type Language, withTexts } from '.'

/** For tests that read other languages than English: a browser loads each of them only when it is chosen. */
const others: Language[] = ['ar', 'fr', 'ru', 'tr', 'zh']
await Promise.all(others.map(language => new Promise<void>(ready => withTexts(language, ready))))
