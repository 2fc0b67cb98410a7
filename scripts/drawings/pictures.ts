import { mkdirSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp from 'sharp'
import type { Studio } from './studio.ts'

const emoji = (code: string, size: number) =>
  `<img src="/node_modules/@lobehub/fluent-emoji-3d/assets/${code}.webp" width="${size}" height="${size}">`
const centred = (content: string, background = 'none') =>
  `<div style="width:100vw;height:100vh;display:grid;place-items:center;background:${background}">${content}</div>`

/** File, width, height, drawing. */
const pictures: [string, number, number, string][] = [
  ...(
    [
      ['ads_empty', '1f4e3'],
      ['empty_chats', '1f4ac'],
      ['empty_news', '1f4f0'],
      ['empty_search', '1f50d'],
      ['empty_brand_requests', '1f3f7-fe0f'],
      ['empty_brand_archived_requests', '1f5c4-fe0f'],
      ['notification_empty', '1f514'],
      ['request_empty', '1f4e8'],
      ['space_empty', '1f465'],
    ] as const
  ).map(([name, code]): [string, number, number, string] => [
    `${name}/${name}`,
    176,
    144,
    centred(emoji(code, 96)),
  ]),
  ['transactions_empty/transactions_empty', 68, 68, centred(emoji('1fa99', 60))],
  ['request_profile_empty/Request_empty', 68, 68, centred(emoji('1f464', 60))],
  ['bottom_phone_background/bottom_phone_background', 307, 200, centred('', '#eee')],
  ['top_phone_background/top_phone_background', 307, 200, centred('', '#eee')],
  ['create_brand_info/create_brand_info', 307, 200, centred(emoji('2728', 100), '#e8e0ff')],
  ['gray_gradient_background/gray_gradient_background', 375, 140, centred('', 'linear-gradient(#eee,#fff)')],
  ['welcome_points/welcome_points', 200, 150, centred(emoji('1f381', 120))],
  ['lock/lock', 68, 68, centred(emoji('1f512', 60))],
  ['login_google/login_google', 20, 20, centred(emoji('1f310', 20))],
  ['login_apple/login_apple', 20, 20, centred(emoji('1f34e', 20))],
  ['phone_login/phone_login', 20, 20, centred(emoji('1f4f1', 20))],
  ['login_facebook/login_facebook', 20, 20, centred(emoji('1f465', 20))],
  ['face_id/face_id', 20, 20, centred(emoji('1f642', 20))],
  ...['marker_self_employed', 'marker_community', 'marker_violet', 'map_my_marker', 'unknown_icon'].map(
    (name): [string, number, number, string] => [`${name}/${name}`, 60, 72, centred(emoji('1f4cd', 60))],
  ),
  ['map_pin_frame/map_pin_frame', 52, 52, '<div style="height:52px;border:4px solid #fff"></div>'],
  ['default_avatar/default_avatar', 80, 80, centred(emoji('1f464', 50), '#e8e0ff')],
  ['send_message_btn/send_message_btn', 24, 24, centred(emoji('2709-fe0f', 24))],
  ...(
    [
      ['business', '1f4bc'],
      ['leisure', '1f3ad'],
      ['hobby', '1f3a8'],
      ['family', '1f46a'],
      ['lifestyle', '1f3c3'],
      ['self', '1f9d8'],
    ] as const
  ).map(([name, code]): [string, number, number, string] => [
    `${name}_emoji/${name}_emoji`,
    24,
    24,
    centred(emoji(code, 24)),
  ]),
  ...['ru', 'en', 'ar'].flatMap(language =>
    [2, 3, 4, 5].map((slide): [string, number, number, string] => [
      `onboarding_${language}/slide_${slide}/slide_${slide}`,
      375,
      405,
      centred(emoji('1f30d', 200)),
    ]),
  ),
]

export const makePictures = async (studio: Studio): Promise<void> => {
  await Promise.all(
    pictures.map(async ([name, width, height, html]) => {
      const path = `assets/images/${name}`
      mkdirSync(dirname(path), { recursive: true })
      const picture = sharp(await studio.draw({ width, height, html }))
      const save = { palette: true, quality: 92, effort: 8 }
      await picture.clone().png(save).toFile(`${path}@3x.png`)
      await picture.clone().resize(width).png(save).toFile(`${path}.png`)
    }),
  )
}
