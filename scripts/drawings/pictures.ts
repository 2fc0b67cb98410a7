/*
 * Describes the app's pictures as HTML of a fixed size and saves the changed ones as PNG files.
 * Helpers put the HTML together from the shapes, emoji and glyphs of the scenery. The lists are
 * built while the module loads, so a constant has to stand above the list that uses it.
 * makePictures hands each description to a Studio, which returns a PNG, and savePicture compares
 * that with the file on disk before it writes. Later pieces of the HTML lie over earlier ones, so
 * the joined strings run from back to front.
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import sharp from 'sharp'
import { avatarDummyColors } from '../../src/utils/avatarDummies.ts'
import { box, dot, emoji, glyph, ink, ring, shadow } from './scenery.ts'
import type { Studio } from './studio.ts'

/**
 * Sizes are in CSS pixels. The page is just as large as the picture, so whatever reaches past the
 * edge is cut off, and several pictures rely on that.
 */
interface Picture {
  /** Below `assets/images`, without the ending. */
  path: string
  /**
   * Also the width of the small file: savePicture shrinks the drawing to it, and the height
   * follows from the proportions.
   */
  width: number
  height: number
  html: string
}

/** An empty state: one thing on a soft hill of lilac, with a little life around it. */
const still = (name: string, things: string): Picture => ({
  path: `${name}/${name}`,
  width: 176,
  height: 144,
  html:
    box(
      [22, 14, 132, 116],
      'border-radius:58% 42% 50% 50%/56% 52% 48% 44%;background:linear-gradient(160deg,#F4F0FF,#DDD1FF)',
    ) +
    box([48, 118, 80, 12], 'border-radius:50%;background:rgba(86,50,190,.16);filter:blur(4px)') +
    dot(18, 58, 6, '#CDBBFB') +
    ring(160, 38, 11, '#FFC3A8') +
    dot(154, 104, 5, '#BBA2F8') +
    ring(28, 112, 8, '#CDBBFB', 2) +
    things,
})

/**
 * The corner at the tail has a radius of 4px instead of 16px. CSS counts corners clockwise from
 * the top left, so `start` sharpens the bottom left one and `end` the bottom right one. The
 * content stands in a centred row with gaps of 5px.
 */
const speech = (
  [x, y, width, height]: readonly [number, number, number, number],
  background: string,
  tail: 'start' | 'end',
  content: string,
) =>
  box(
    [x, y, width, height],
    `background:${background};border-radius:${tail === 'start' ? '16px 16px 16px 4px' : '16px 16px 4px 16px'};${shadow(0.8)};display:flex;align-items:center;justify-content:center;gap:5px`,
    content,
  )
/**
 * An `<i>` is inline and would ignore its width and height, so this has to be a direct child of a
 * flex or grid box. With equal sides, as in line(8, '#fff', 8), the radius of 9px turns the bar
 * into a round dot.
 */
const line = (width: number, color: string, height = 5) =>
  `<i style="width:${width}px;height:${height}px;border-radius:9px;background:${color}"></i>`

const violetFill = `linear-gradient(150deg,${ink.lilac},${ink.violet})`
const orangeFill = `linear-gradient(150deg,${ink.peach},${ink.orange})`

/**
 * Coordinates count from the top left of the 176 by 144 picture. An emoji is placed by its centre
 * but a box by its corner: the badge at [112, 82, 32, 32] has its centre at 128, 98. Glyphs inside
 * a box get no `x`, so that the grid or flex layout of the box centres them.
 */
const emptyStates: Picture[] = [
  still(
    'ads_empty',
    emoji('1f4e3', 88, { x: 84, y: 70, turn: -6, style: shadow() }) +
      emoji('2728', 34, { x: 136, y: 36, style: shadow(0.5) }),
  ),
  still(
    'empty_chats',
    speech([34, 32, 78, 46], violetFill, 'start', [1, 1, 1].map(() => line(8, '#fff', 8)).join('')) +
      speech([78, 70, 66, 40], '#fff', 'end', emoji('1f44b', 28)),
  ),
  still(
    'empty_news',
    emoji('1f4f0', 88, { x: 84, y: 72, turn: -5, style: shadow() }) +
      emoji('2615', 42, { x: 134, y: 100, style: shadow(0.6) }),
  ),
  still(
    'empty_search',
    emoji('1f5fa-fe0f', 84, { x: 80, y: 78, turn: -4, style: shadow() }) +
      emoji('1f50d', 62, { x: 118, y: 62, turn: 8, style: shadow(0.8) }),
  ),
  still(
    'empty_brand_requests',
    emoji('1f3f7-fe0f', 86, { x: 88, y: 72, style: shadow() }) +
      emoji('2728', 34, { x: 42, y: 40, style: shadow(0.5) }),
  ),
  still('empty_brand_archived_requests', emoji('1f5c3-fe0f', 88, { x: 88, y: 72, style: shadow() })),
  still(
    'notification_empty',
    emoji('1f514', 84, { x: 88, y: 68, turn: 10, style: shadow() }) +
      box(
        [112, 82, 32, 32],
        `border-radius:50%;background:linear-gradient(150deg,#3BE3A4,#00C07A);${shadow(0.6)};display:grid;place-items:center`,
        glyph('done', 22, '#fff'),
      ),
  ),
  still('request_empty', emoji('1f4ed', 92, { x: 90, y: 70, style: shadow() })),
  still(
    'space_empty',
    box(
      [50, 26, 76, 92],
      `border-radius:16px;background:#fff;${shadow()};display:flex;flex-direction:column;align-items:center;gap:7px;padding-top:13px`,
      `<i style="width:38px;height:38px;border-radius:50%;background:${violetFill};display:grid;place-items:center">${glyph('user', 25, '#fff')}</i>${line(44, '#DDD1FF', 6)}${line(30, '#EDE7FF', 6)}`,
    ) + emoji('1f50d', 46, { x: 126, y: 96, turn: 6, style: shadow(0.7) }),
  ),
]

/**
 * A square picture. One size serves for both sides, so `size` should match the outermost shape or
 * leave room around it for a shadow.
 */
const small = (path: string, size: number, html: string): Picture => ({
  path,
  width: size,
  height: size,
  html,
})

/**
 * The outlined person is drawn on a grid of 24 units and shown at 68px, so its lines of 1.1 units
 * come out about 3.1px thick (1.1 × 68 / 24).
 */
const sheets: Picture[] = [
  small(
    'transactions_empty/transactions_empty',
    68,
    emoji('1f9fe', 56, { x: 30, y: 32, turn: -5, style: shadow(0.5) }) +
      emoji('1fa99', 30, { x: 50, y: 48, style: shadow(0.4) }),
  ),
  small('lock/lock', 68, emoji('1f512', 60, { x: 34, y: 32, style: shadow(0.5) })),
  small(
    'request_profile_empty/Request_empty',
    68,
    `<svg viewBox="0 0 24 24" width="68" height="68" fill="none" stroke="${ink.lilac}" stroke-width="1.1" stroke-linecap="round" stroke-linejoin="round"><circle cx="12" cy="12" r="8.6"/><circle cx="12" cy="9.6" r="2.9"/><path d="M6.4 18.4C7.2 15.9 9.4 14.8 12 14.8s4.8 1.1 5.6 3.6"/></svg>`,
  ),
]

/**
 * One end of a phone that is much taller than the picture of 200px. With `upper` it reaches from 6
 * to 500, so its lower part is cut off; otherwise from -300 to 194, so only the bottom end shows.
 * Its left edge at 22 and width of 263 leave 22px on both sides of the 307px. The white screen is
 * inset by 7px all round.
 */
const phone = (upper: boolean) =>
  box(
    [22, upper ? 6 : -300, 263, 494],
    `border-radius:38px;background:linear-gradient(${upper ? 160 : 20}deg,#B9A2F8,#E4DBFF);${shadow(0.6)}`,
    box([7, 7, 249, 480], 'border-radius:32px;background:#fff'),
  )

/**
 * In `create_brand_info` the dashes are 1px long with round caps 3px wide, which makes them look
 * like dots; the lines start behind the round badge, which is added last and hides where they
 * meet. Each tile is given by its centre, so half of its 62px is taken off: 62, 58 becomes left
 * 31, top 27. `as const` keeps the rows tuples, so the numbers and the emoji code have types of
 * their own. The largest rings of `gray_gradient_background` are wider than the picture and show
 * only as arcs.
 */
const guides: Picture[] = [
  {
    path: 'top_phone_background/top_phone_background',
    width: 307,
    height: 200,
    html:
      phone(true) +
      box([127, 19, 53, 9], 'border-radius:9px;background:#D9CDFB') +
      glyph('close', 13, ink.lilac, { x: 48, y: 38 }) +
      box([118, 35, 71, 7], `border-radius:9px;background:${ink.pale}`) +
      glyph('done', 14, ink.violet, { x: 259, y: 38 }),
  },
  {
    path: 'bottom_phone_background/bottom_phone_background',
    width: 307,
    height: 200,
    html: phone(false) + box([113, 174, 81, 5], 'border-radius:9px;background:#D9CDFB'),
  },
  {
    path: 'create_brand_info/create_brand_info',
    width: 307,
    height: 200,
    html:
      box([0, 0, 307, 200], 'background:linear-gradient(150deg,#EFEAFF 10%,#D3C4FF)') +
      `<svg width="307" height="200" style="position:absolute;inset:0" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round" stroke-dasharray="1 8"><path d="M154 96 66 62M154 96 246 54M154 96 72 150M154 96 240 148"/></svg>` +
      (
        [
          [62, 58, '2615', -6],
          [248, 52, '1f354', 5],
          [68, 150, '1f4da', 5],
          [242, 150, '1f6b2', -5],
        ] as const
      )
        .map(([x, y, code, turn]) =>
          box(
            [x - 31, y - 31, 62, 62],
            `border-radius:16px;background:#fff;transform:rotate(${turn}deg);display:grid;place-items:center;${shadow(0.7)}`,
            emoji(code, 42),
          ),
        )
        .join('') +
      box(
        [113, 56, 82, 82],
        `border-radius:50%;background:${orangeFill};border:5px solid #fff;display:grid;place-items:center;${shadow()}`,
        glyph('mark', 46, '#fff'),
      ),
  },
  {
    path: 'gray_gradient_background/gray_gradient_background',
    width: 375,
    height: 140,
    html:
      box([0, 0, 375, 140], 'background:linear-gradient(180deg,#E9E8EE,#F8F8FB)') +
      [150, 240, 340, 450].map(size => ring(187.5, 70, size, 'rgba(255,255,255,.6)', 1.5)).join(''),
  },
  {
    path: 'welcome_points/welcome_points',
    width: 200,
    height: 150,
    html:
      box(
        [30, 10, 140, 128],
        'border-radius:50%;background:radial-gradient(#E4DAFF,rgba(228,218,255,0) 70%)',
      ) +
      emoji('1fa99', 44, { x: 42, y: 108, turn: -14, style: shadow(0.7) }) +
      emoji('1f381', 112, { x: 100, y: 76, style: shadow() }) +
      emoji('1fa99', 54, { x: 156, y: 102, turn: 10, style: shadow(0.7) }) +
      emoji('1fa99', 28, { x: 162, y: 40, turn: 16, style: shadow(0.5) }) +
      emoji('2728', 32, { x: 40, y: 40 }),
  },
]

/**
 * A map pin: a white shape with the shadow, a smaller one with the gradient on top, and then the
 * content. The round head has its centre near 30, 28, so the content should be placed about there.
 * The gradient can have the plain id `g`, which another picture uses too, because each picture is
 * drawn as a page of its own.
 */
const pin = (path: string, from: string, to: string, content: string): Picture => ({
  path,
  width: 60,
  height: 72,
  html: `<svg width="60" height="72" viewBox="0 0 60 72" style="position:absolute;inset:0"><defs><linearGradient id="g" x1="0" y1="0" x2="0.6" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><path d="M30 3.5a24.5 24.5 0 0 1 24.5 24.5c0 13.6-10 23.4-19.8 36.6L30 70.6l-4.7-6C15.5 51.4 5.5 41.6 5.5 28A24.5 24.5 0 0 1 30 3.500Z" fill="#fff" style="filter:drop-shadow(0 1px 1.500px rgba(40,20,90,.35))"/><path d="M30 7a21 21 0 0 1 21 21c0 12-9.3 21.3-18.8 34L30 65l-2.2-3C18.3 49.3 9 40 9 28A21 21 0 0 1 30 7Z" fill="url(#g)"/></svg>${content}`,
})

/**
 * The stacked dots of `map_my_marker` leave a white ring of 3px, (20 - 14) / 2. The window of
 * `map_pin_frame` is a hole that `evenodd` cuts, 45px on each side (7.5 to 52.5). A placeholder
 * has the same 45px of colour, 52 less two borders of 3.5px, and `padding-box` keeps the colour
 * from running under the border. Placeholders are numbered by their position in avatarDummyColors,
 * so a new order there changes which file has which colours.
 */
const markers: Picture[] = [
  pin(
    'marker_self_employed/marker_self_employed',
    '#9B6BFF',
    ink.violet,
    glyph('user', 30, '#fff', { x: 30, y: 27 }),
  ),
  pin(
    'marker_community/marker_community',
    ink.peach,
    '#FF6A2B',
    glyph('borvanite_logo', 27, '#fff', { x: 30, y: 27 }),
  ),
  pin('unknown_icon/unknown_icon', '#BDBAC2', '#8F8C95', dot(30, 28, 15, '#fff')),
  small(
    'marker_violet/marker_violet',
    56,
    box(
      [4, 3, 48, 48],
      `border-radius:50%;border:4px solid #fff;background:linear-gradient(150deg,#9B6BFF,${ink.violet});filter:drop-shadow(0 2px 2px rgba(40,20,90,.35));display:grid;place-items:center`,
      glyph('borvanite_logo', 25, '#fff'),
    ),
  ),
  small(
    'map_my_marker/map_my_marker',
    40,
    dot(20, 20, 40, 'rgba(113,52,243,.18)') + dot(20, 20, 20, '#fff') + dot(20, 20, 14, ink.violet),
  ),
  {
    path: 'map_pin_frame/map_pin_frame',
    width: 60,
    height: 66,
    // Laid over a square picture, whose corners it hides. Its window is as large as the colour of the placeholders.
    html: `<svg width="60" height="66" style="position:absolute;inset:0"><path fill="#fff" fill-rule="evenodd" d="M14.400 3H45.600A10.400 10.400 0 0 1 56 13.400V44.600A10.400 10.400 0 0 1 45.600 55H38L31.500 62.800A2 2 0 0 1 28.500 62.800L22 55H14.400A10.400 10.400 0 0 1 4 44.600V13.400A10.400 10.400 0 0 1 14.400 3ZM14.500 6.500A7 7 0 0 0 7.500 13.500V44.500A7 7 0 0 0 14.500 51.500H45.500A7 7 0 0 0 52.500 44.500V13.500A7 7 0 0 0 45.500 6.500Z" style="filter:drop-shadow(0 1px 1.500px rgba(40,20,90,.35))"/></svg>`,
  },
  ...avatarDummyColors.map(({ background, glyph: color }, variant) =>
    small(
      `avatar_dummies/avatar_dummy${variant}`,
      52,
      box(
        [0, 0, 52, 52],
        `border-radius:10.400px;border:3.500px solid #fff;background:${background} padding-box;display:grid;place-items:center`,
        glyph('borvanite_logo', 29, color),
      ),
    ),
  ),
]

/**
 * The panel is a strip out of a very large glyph: at 1024px with its centre at 512, 22.5 it starts
 * at left 0 and top -489.5, so the picture keeps the left 300px of its middle 45px. The glyphs and
 * emoji of 24px need no position, since they fill their picture from the top left corner.
 */
const others: Picture[] = [
  small(
    'default_avatar/default_avatar',
    80,
    `<svg width="80" height="80"><defs><linearGradient id="g" x2="0.4" y2="1"><stop stop-color="#D5C7FD"/><stop offset="1" stop-color="#A98CF5"/></linearGradient></defs><path fill="url(#g)" d="M0 0H80V80H0Z"/><g fill="#fff"><circle cx="40" cy="31" r="13.5"/><path d="M14 74c0-15 12-24.5 26-24.500S66 59 66 74v8H14Z"/></g></svg>`,
  ),
  // Where a picture on a card goes over into the white part.
  {
    path: 'card_panel/card_panel',
    width: 300,
    height: 45,
    html: glyph('card_panel_2', 1024, '#fff', { x: 512, y: 22.5 }),
  },
  small('send_message_btn/send_message_btn', 24, glyph('send', 24, ink.violet)),
  ...Object.entries({
    business: '1f4bc',
    leisure: '1f3ad',
    hobby: '1f3a8',
    family: '1f46a',
    lifestyle: '1f3c3',
    self: '1f9d8',
  }).map(([group, code]) => small(`${group}_emoji/${group}_emoji`, 24, emoji(code, 24))),
]

/**
 * Signs for the ways to log in, all 20px wide. mdi has that size built in, so another size here
 * would need a change there too.
 */
const marks: Picture[] = [
  small(
    'login_google/login_google',
    20,
    `<svg viewBox="0 0 20 20" width="20" height="20" fill="none" stroke-width="3.5"><path stroke="#EA4335" d="M4.1 6.5A6.9 6.9 0 0 1 14.9 5.1"/><path stroke="#FBBC05" d="M4.05 13.4A6.9 6.9 0 0 1 4.05 6.6"/><path stroke="#34A853" d="M14.6 15.15A6.9 6.9 0 0 1 4.05 13.4"/><path stroke="#4285F4" d="M10 10H16.9A6.9 6.9 0 0 1 14.5 15.25"/></svg>`,
  ),
  small('login_apple/login_apple', 20, mdi('apple', '#161318')),
  small('login_facebook/login_facebook', 20, mdi('facebook', '#1877F2')),
  small('phone_login/phone_login', 20, glyph('phone', 20, ink.violet)),
  small('face_id/face_id', 20, mdi('face-recognition', ink.violet)),
]

/**
 * Colours an icon by using its SVG file as a mask over a plain background, so the colours in the
 * file don't matter. It has to stay a function declaration: `marks` calls it further up while the
 * module loads, and a `const` would not be set yet.
 */
function mdi(name: string, color: string): string {
  return `<div style="width:20px;height:20px;background:${color};mask:url(/node_modules/@mdi/svg/svg/${name}.svg) center/contain no-repeat"></div>`
}

/**
 * The order has no effect on the files, but paths must be unique, because pictures are saved side
 * by side and two with one path would write to the same files.
 */
const pictures: Picture[] = [...emptyStates, ...sheets, ...guides, ...markers, ...others, ...marks]

/**
 * Whether two pictures look the same. A browser does not draw a shadow twice in the same way to the last bit,
 * and the choice of colours makes more of that; seen from a little further away, nothing of it is left.
 */
const looksSame = async (one: Buffer, path: string): Promise<boolean> => {
  // Without an earlier file there is nothing to compare, and the picture counts as new.
  if (!existsSync(path)) return false
  const { width, height } = await sharp(one).metadata()
  const before = await sharp(path).metadata()
  // A new size always counts as a change. The comparison below also depends on equal sizes, since
  // it pairs the bytes of both pictures by their position.
  if (width !== before.width || height !== before.height) return false
  const [a = [], b = []] = await Promise.all(
    [one, path].map(async input => {
      // Transparent parts become white first, so that the colour values hidden under full
      // transparency can't count as a difference.
      const flat = await sharp(input).flatten({ background: '#fff' }).toBuffer()
      return [
        ...(await sharp(flat)
          .resize(Math.ceil(width / 4))
          .raw()
          .toBuffer()),
      ]
    }),
  )
  // The values are colour channels from 0 to 255 at a quarter of the width, 132 pixels for a
  // drawing of 528. A difference of 13 still passes, and a single channel that is off by 14 makes
  // the whole picture count as changed.
  return a.every((value, at) => Math.abs(value - (b[at] ?? 0)) < 14)
}

/** Saves a picture that was drawn at three times its size, for phones and, smaller, for the browser. */
export const savePicture = async (drawn: Buffer, path: string, width: number): Promise<void> => {
  // Both files are reduced to a palette with the same settings. Other settings reach a saved
  // picture only once it looks different enough to be written again.
  const options = { palette: true, quality: 95, effort: 9, dither: 0.6 }
  mkdirSync(dirname(path), { recursive: true })
  // Encoded before the comparison, so that both sides have been through the same reduction of
  // colours.
  const large = await sharp(drawn).png(options).toBuffer()
  if (await looksSame(large, `${path}@3x.png`)) return
  writeFileSync(`${path}@3x.png`, large)
  // Shrunk from the drawing and not from `large`, so the palette is chosen from the full colours
  // and not from colours that were already reduced.
  await sharp(drawn).resize(width).png(options).toFile(`${path}.png`)
}

export const makePictures = (studio: Studio): Promise<unknown> =>
  Promise.all(
    pictures.map(async picture =>
      savePicture(await studio.draw(picture), `assets/images/${picture.path}`, picture.width),
    ),
  )
