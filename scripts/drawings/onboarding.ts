/*
 * Draws onboarding slides 2 to 5 in six languages as pictures. A scene turns the texts of one
 * language into HTML: `phone` wraps what is on the screen, and the card that follows it lies over
 * the phone. `makeSlides` puts the scene on a hill in a stage 375 wide, has the studio draw it,
 * cuts the result to its exact size in pixels and hands it to `savePicture`. Scenes, ratios and
 * slide numbers are matched by position alone, so `scenes` and each row of `ratios` must keep the
 * same order.
 */
import sharp from 'sharp'
import { savePicture } from './pictures.ts'
import { emoji, glyph, ink, shadow } from './scenery.ts'
import type { Studio } from './studio.ts'

/**
 * In CSS pixels, like all the sizes in the scenes.
 */
const WIDTH = 375
/**
 * Must equal the scale with which index.ts opens the studio for the slides, because the cut below
 * counts in real pixels: 375 * 3 = 1125 across.
 */
const SCALE = 3

/** Width divided by height of slides 2 to 5. */
const ratios = {
  en: [0.9251, 0.9275, 0.9251, 0.9251],
  ru: [0.9253, 0.9253, 0.9253, 0.9253],
  ar: [0.9277, 0.9256, 0.9277, 0.9277],
  fr: [0.9253, 0.9253, 0.9253, 0.9253],
  tr: [0.9253, 0.9253, 0.9253, 0.9253],
  zh: [0.9253, 0.9253, 0.9253, 0.9253],
} as const
/**
 * A language begins in `ratios`: once it has a row there, the check at the end of `words` demands
 * its texts too.
 */
type Language = keyof typeof ratios

/**
 * The texts go into the HTML as they stand. The ampersand in 'Books & Tea' works because a space
 * follows it; a text with an angle bracket would have to be written as an entity.
 */
const words = {
  en: {
    nearby: "What's nearby?",
    cafe: 'Luna Café',
    books: 'Books & Tea',
    park: 'Green Park',
    distance: '120 m away · open',
    justNow: '5 min ago',
    croissants: 'Fresh croissants, straight from the oven!',
    bikes: 'Bike Club',
    ride: 'On Sunday we ride along the river',
    neighbours: 'Neighbours',
    online: '12 online',
    football: 'Football tonight, anyone?',
    joining: "I'm in!",
    place: 'Seven o’clock, Green Park',
    call: 'Anna is calling',
    anna: 'Anna',
    morning: 'Good morning, neighbours!',
    tomatoes: 'Tomatoes from my balcony',
  },
  ru: {
    nearby: 'Что рядом?',
    cafe: 'Кафе «Луна»',
    books: 'Книги и чай',
    park: 'Зелёный парк',
    distance: '120 м от вас · открыто',
    justNow: '5 минут назад',
    croissants: 'Свежие круассаны, только из печи!',
    bikes: 'Велоклуб',
    ride: 'В воскресенье едем вдоль реки',
    neighbours: 'Соседи',
    online: '12 в сети',
    football: 'Кто сегодня на футбол?',
    joining: 'Я с вами!',
    place: 'В семь, Зелёный парк',
    call: 'Звонит Анна',
    anna: 'Анна',
    morning: 'Доброе утро, соседи!',
    tomatoes: 'Помидоры с моего балкона',
  },
  ar: {
    nearby: 'ما الذي حولك؟',
    cafe: 'مقهى لونا',
    books: 'كتب وشاي',
    park: 'الحديقة الخضراء',
    distance: 'على بعد 120 م · مفتوح',
    justNow: 'قبل 5 دقائق',
    croissants: 'كرواسون طازج، خرج للتو من الفرن!',
    bikes: 'نادي الدراجات',
    ride: 'يوم الأحد جولة على ضفة النهر',
    neighbours: 'الجيران',
    online: '12 متصلون',
    football: 'من يلعب كرة القدم الليلة؟',
    joining: 'أنا معكم!',
    place: 'الساعة السابعة، الحديقة الخضراء',
    call: 'آنا تتصل',
    anna: 'آنا',
    morning: 'صباح الخير يا جيران!',
    tomatoes: 'طماطم من شرفتي',
  },
  fr: {
    nearby: 'Quoi de neuf par ici ?',
    cafe: 'Café Luna',
    books: 'Livres et thé',
    park: 'Parc Vert',
    distance: 'à 120 m · ouvert',
    justNow: 'il y a 5 min',
    croissants: 'Des croissants tout frais, à la sortie du four !',
    bikes: 'Club de vélo',
    ride: 'Dimanche, balade au bord de la rivière',
    neighbours: 'Les voisins',
    online: '12 en ligne',
    football: 'Un foot ce soir, ça vous dit ?',
    joining: 'J’en suis !',
    place: 'À sept heures, au Parc Vert',
    call: 'Appel d’Anna',
    anna: 'Anna',
    morning: 'Bonjour, les voisins !',
    tomatoes: 'Les tomates de mon balcon',
  },
  tr: {
    nearby: 'Yakında neler var?',
    cafe: 'Luna Kafe',
    books: 'Kitap ve Çay',
    park: 'Yeşil Park',
    distance: '120 m uzakta · açık',
    justNow: '5 dk önce',
    croissants: 'Taze kruvasanlar, fırından yeni çıktı!',
    bikes: 'Bisiklet Kulübü',
    ride: 'Pazar günü nehir boyunca sürüyoruz',
    neighbours: 'Komşular',
    online: '12 çevrimiçi',
    football: 'Bu akşam futbola var mısınız?',
    joining: 'Ben varım!',
    place: 'Saat yedide, Yeşil Park’ta',
    call: 'Anna arıyor',
    anna: 'Anna',
    morning: 'Günaydın komşular!',
    tomatoes: 'Balkonumdan domatesler',
  },
  zh: {
    nearby: '附近有什么？',
    cafe: '露娜咖啡馆',
    books: '书与茶',
    park: '绿色公园',
    distance: '距您 120 米 · 营业中',
    justNow: '5 分钟前',
    croissants: '新鲜的可颂，刚刚出炉！',
    bikes: '骑行俱乐部',
    ride: '周日我们沿着河边骑行',
    neighbours: '邻居们',
    online: '12 人在线',
    football: '今晚有人踢足球吗？',
    joining: '算我一个！',
    place: '七点，绿色公园见',
    call: '安娜来电',
    anna: '安娜',
    morning: '邻居们，早上好！',
    tomatoes: '我家阳台上的番茄',
  },
} as const satisfies Record<Language, Record<string, string>>
/**
 * Takes its keys from English and widens the fixed texts to plain strings. A key that another
 * language lacks shows up as a type error where `makeSlides` passes `words[language]` to a scene.
 */
type Words = { [key in keyof (typeof words)['en']]: string }

/**
 * The order of the rules counts: `.square` comes after `.face` and is equally specific, so its
 * corners replace the round ones. The phone is 480 high and starts at 14, while the stage is only
 * about 405 high, so the stage cuts off its lower end. With 65 on the left and a width of 245 the
 * phone stands in the middle of 375.
 */
const STYLE = `<style>
  .stage[dir=rtl] { line-height: 1.3 }
  .stage { position: absolute; inset: 0; overflow: hidden; color: ${ink.dark} }
  .hill { position: absolute; left: -90px; right: -90px; top: 96px; height: 640px; border-radius: 50% 50% 0 0 / 24% 24% 0 0; background: linear-gradient(#E9E1FF, #CDBBFB 62%) }
  .phone { position: absolute; left: 65px; width: 245px; top: 14px; height: 480px; border-radius: 36px; padding: 7px; background: linear-gradient(165deg, #B79EFA, #8B62F3); box-shadow: 0 18px 40px rgba(72, 40, 160, .28) }
  .screen { position: relative; height: 100%; border-radius: 29px; overflow: hidden; background: #F7F5FC }
  .card { background: #fff; border-radius: 15px; box-shadow: 0 8px 20px rgba(72, 40, 160, .16) }
  .row { display: flex; align-items: center; gap: 8px }
  .float { position: absolute }
  b { font-weight: 700 }
  small { color: ${ink.grey}; font-size: 10.5px; display: block; margin-top: 2px }
  .face { width: 34px; height: 34px; border-radius: 50%; display: grid; place-items: center; flex: none; overflow: hidden }
  .square { border-radius: 10px }
  .pill { border-radius: 20px; color: #fff; background: linear-gradient(120deg, #8650F8, ${ink.violet}); font-weight: 700; text-align: center }
</style>`

/**
 * The inline size overrides the 34 pixels of `.face`, and the emoji takes 74 percent of it, which
 * leaves a rim of the background. `kind` is a further class, such as 'square' for shops and clubs.
 */
const face = (code: string, background: string, size = 34, kind = '') =>
  `<div class="face ${kind}" style="width:${size}px;height:${size}px;background:${background}">${emoji(code, size * 0.74)}</div>`

/**
 * Unlike in `face`, the emoji nearly fills the circle and is pushed down, so that the round edge
 * cuts it off below like a portrait: at 46 it measures 44.16 and moves down by 3.68.
 */
const person = (code: string, background: string, size = 34) =>
  `<div class="face" style="width:${size}px;height:${size}px;background:${background}">${emoji(code, size * 0.96, { style: `position:relative;top:${size * 0.08}px` })}</div>`

/**
 * Sized to the screen of the phone: 245 by 480 less 7 of padding on each side is 231 by 466. The
 * river and the roads that leave the map run on beyond its edges, so their ends don't show. The
 * violet route comes last to lie over the streets; it joins the dot at 112, 330 to the café at 72,
 * 150, so it has to change together with these two in `map`.
 */
const streets = `<svg width="231" height="466" style="position:absolute;inset:0">
  <path fill="#EFECF6" d="M0 0H231V466H0Z"/>
  <path fill="#CDEFD6" d="M-10 250Q40 222 92 246T96 330Q40 366-10 346Z"/>
  <path fill="none" stroke="#C9E0FB" stroke-width="26" d="M250 60Q170 96 182 168T250 300"/>
  <g fill="#E2DDEF"><rect x="18" y="84" width="46" height="34" rx="6"/><rect x="84" y="76" width="36" height="42" rx="6"/><rect x="20" y="146" width="38" height="52" rx="6"/><rect x="86" y="150" width="56" height="30" rx="6"/><rect x="118" y="214" width="40" height="46" rx="6"/><rect x="122" y="300" width="62" height="34" rx="6"/></g>
  <g fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round"><path d="M-10 132H150L250 204M72 60V240M-10 214 104 208 240 276M104 208 112 470M112 282 250 350"/></g>
  <path fill="none" stroke="${ink.violet}" stroke-width="5" stroke-linecap="round" stroke-linejoin="round" d="M112 330V282L104 208 72 209V150"/>
</svg>`

/**
 * x and y are the place on the map that the tip points to. The drop is 1.22 times as high as wide
 * and starts 1.2 sizes above y: with y 146 and size 50 it goes from 86 to 147. The emoji gets the
 * middle of the round head, 25 of 50 units from the top.
 */
const pin = (x: number, y: number, code: string, color: string, size = 46) =>
  `<div class="float" style="left:${x - size / 2}px;top:${y - size * 1.2}px;filter:drop-shadow(0 5px 5px rgba(50,25,120,.3))"><svg width="${size}" height="${size * 1.22}" viewBox="0 0 50 61" style="display:block"><path fill="#fff" d="M25 0a25 25 0 0 1 25 25c0 15-13 23-25 36C13 48 0 40 0 25A25 25 0 0 1 25 0Z"/><circle cx="25" cy="25" r="21" fill="${color}"/></svg>${emoji(code, size * 0.62, { x: size / 2, y: size / 2 })}</div>`

/**
 * x is the middle of the text and y its upper edge. Moving it back by half its own width keeps it
 * centred for a name of any length. The repeated white shadow adds up to a halo that keeps the
 * name readable over streets and route.
 */
const label = (x: number, y: number, text: string) =>
  `<div class="float" style="left:${x}px;top:${y}px;transform:translateX(-50%);font-size:10.5px;font-weight:700;white-space:nowrap;text-shadow:0 0 3px #fff,0 0 3px #fff,0 0 3px #fff,0 0 3px #fff">${text}</div>`

/**
 * Content placed inside is cut at the rounded screen. What should reach beyond the phone has to
 * follow it as a sibling, as the scenes' lower cards do.
 */
const phone = (content: string) => `<div class="phone"><div class="screen">${content}</div></div>`

type Scene = (text: Words) => string

/**
 * Pins, names and the dot are placed from the left and so stay on the streets in Arabic too, while
 * the search field and the card turn around. The café has its name above the pin, since the route
 * arrives from below; the other two have theirs just under the tip.
 */
const map: Scene = text =>
  phone(`${streets}
    <div class="card row float" style="inset:14px 12px auto;height:36px;padding:0 12px;font-size:12px;color:${ink.grey}">${glyph('search', 16, ink.lilac)}${text.nearby}</div>
    ${pin(72, 146, '2615', '#FFE3D4', 50)}${label(72, 72, text.cafe)}
    ${pin(166, 212, '1f4da', '#E3D9FF', 42)}${label(166, 215, text.books)}
    ${pin(40, 300, '1f333', '#D5F3DD', 42)}${label(46, 303, text.park)}
    <div class="float" style="left:100px;top:318px;width:24px;height:24px;border-radius:50%;background:${ink.violet};border:4px solid #fff;box-shadow:0 0 0 9px rgba(113,52,243,.18)"></div>`) +
  `<div class="card row float" style="left:22px;right:22px;bottom:20px;padding:11px 12px;border-radius:18px">
    ${face('2615', '#FFE3D4', 46, 'square')}
    <div style="flex:1;font-size:14.5px"><b>${text.cafe}</b><small style="font-size:11.5px">${text.distance}</small></div>
    <div class="pill" style="width:36px;height:36px;display:grid;place-items:center">${glyph('faWalking', 21, '#fff')}</div>
  </div>`

/**
 * The empty element is a spacer: as an item of the row it keeps its width of 6, which with a gap
 * of 5 on either side puts 16 between the two pairs.
 */
const counts = (likes: number, comments: number) =>
  `<div class="row" style="gap:5px;font-size:11px;color:${ink.grey};padding-top:9px">${glyph('heart', 16, ink.orange)}${likes}<i style="width:6px"></i>${glyph('comment', 15, ink.lilac)}${comments}</div>`

/**
 * The rings get their 2 pixel gap from padding, so each is 29 + 2 * 4 = 37 wide. The picture of
 * the post is positioned and cuts off what overflows, so the two emoji take their x and y from its
 * own corner.
 */
const feed: Scene = text =>
  phone(`<div style="padding:15px 11px">
    <div class="row" style="padding:0 3px 12px;gap:9px">${[
      ['1f469-1f3fb-200d-1f9b0', '#FFD9C7'],
      ['1f9d4-1f3fd', '#D9CCFF'],
      ['1f475-1f3fc', '#CDEFD6'],
      ['1f468-1f3ff', '#FFE9A8'],
      ['1f469-1f3fd-200d-1f9b1', '#CFE3FB'],
    ]
      .map(
        ([code = '', color = '']) =>
          `<div style="border:2px solid ${ink.violet};border-radius:50%;padding:2px">${person(code, color, 29)}</div>`,
      )
      .join('')}</div>
    <div class="card" style="padding:11px">
      <div class="row">${face('2615', '#FFE3D4', 34, 'square')}<div style="font-size:12.5px"><b>${text.cafe}</b><small>${text.justNow}</small></div></div>
      <div style="position:relative;height:106px;border-radius:11px;margin:9px 0 8px;overflow:hidden;background:linear-gradient(150deg,#FFD6BD,#FF9E73)">
        ${emoji('1f950', 88, { x: 72, y: 54, turn: -10, style: shadow() })}${emoji('2615', 62, { x: 148, y: 64, style: shadow(0.8) })}
      </div>
      <div style="font-size:11.5px;line-height:1.4">${text.croissants}</div>${counts(64, 12)}
    </div>
  </div>`) +
  `<div class="card float" style="left:24px;right:24px;bottom:18px;padding:11px 13px;border-radius:18px">
    <div class="row">${face('1f6b2', '#D5F3DD', 44, 'square')}<div style="flex:1;font-size:13.5px"><b>${text.bikes}</b><div style="font-size:12px;line-height:1.35;padding-top:2px">${text.ride}</div></div></div>
  </div>`

/**
 * The corner at the speaker's side is nearly square. It is named by start and end rather than left
 * and right, so it changes sides in Arabic along with the bubble. It must come after
 * `border-radius`, which would otherwise reset it to 15.
 */
const bubble = (text: string, mine: boolean, extra = '') =>
  `<div style="align-self:${mine ? 'flex-end' : 'flex-start'};max-width:174px;padding:9px 12px;font-size:12px;line-height:1.35;border-radius:15px;border-end-${mine ? 'end' : 'start'}-radius:4px;${mine ? `background:linear-gradient(120deg,#8650F8,${ink.violet});color:#fff` : 'background:#fff;box-shadow:0 4px 12px rgba(72,40,160,.12)'};${extra}">${text}</div>`

/**
 * The faces stay at the bottom of their rows, beside the last line of a longer bubble. The second
 * face has the same emoji and colour as the caller on the card and as the story's author, so these
 * must change together to remain one person.
 */
const chat: Scene = text =>
  phone(`<div class="row" style="background:#fff;padding:14px 13px 11px;box-shadow:0 3px 12px rgba(72,40,160,.1)">
      ${face('1f3d8-fe0f', '#E3D9FF', 36, 'square')}<div style="flex:1;font-size:13.5px"><b>${text.neighbours}</b><small>${text.online}</small></div>${glyph('phone', 19, ink.violet)}</div>
    <div style="display:flex;flex-direction:column;gap:9px;padding:14px 11px">
      <div class="row" style="align-items:flex-end;gap:6px">${person('1f9d4-1f3fd', '#D9CCFF', 26)}${bubble(text.football, false)}</div>
      ${bubble(text.joining, true)}
      <div class="row" style="align-items:flex-end;gap:6px">${person('1f469-1f3fb-200d-1f9b0', '#FFD9C7', 26)}${bubble(text.place, false)}</div>
      <div class="row" style="align-self:flex-end;gap:4px">${emoji('26bd', 34)}${emoji('1f44d', 34)}</div>
    </div>`) +
  `<div class="card row float" style="left:22px;right:22px;bottom:20px;padding:11px 13px;border-radius:18px">
    ${person('1f469-1f3fb-200d-1f9b0', '#FFD9C7', 46)}<b style="flex:1;font-size:14px">${text.call}</b>
    <div class="face" style="width:36px;height:36px;background:#FC3E30">${glyph('end_call', 21, '#fff')}</div>
    <div class="face" style="width:36px;height:36px;background:#00D085">${glyph('phone', 20, '#fff')}</div>
  </div>`

/**
 * The emoji is 400 wide on a screen of 231, so the screen crops it to a backdrop, with the green
 * behind it for whatever it leaves bare. The bars and the name are positioned and come later,
 * which paints them over it. The greeting is moved back by half its own width before it is tilted,
 * so it stays centred in every language.
 */
const story: Scene = text =>
  phone(`<div style="position:absolute;inset:0;background:#147A55">
      ${emoji('1f304', 400, { x: 116, y: 184 })}
      <div class="row" style="position:relative;gap:4px;padding:13px 13px 10px">${[1, 1, 0.4]
        .map(
          opacity => `<i style="flex:1;height:3px;border-radius:2px;background:#fff;opacity:${opacity}"></i>`,
        )
        .join('')}</div>
      <div class="row" style="position:relative;padding:0 13px;color:#fff;font-size:13px;text-shadow:0 1px 4px rgba(40,20,90,.5)">${person('1f469-1f3fb-200d-1f9b0', '#FFD9C7', 34)}<div><b>${text.anna}</b><small style="color:#fff">${text.justNow}</small></div></div>
      <div class="card float" style="left:50%;top:212px;transform:translateX(-50%) rotate(-3deg);white-space:nowrap;padding:9px 14px;font-size:14px;font-weight:700">${text.morning}</div>
      <div class="row float" style="left:0;right:0;top:258px;justify-content:center;gap:10px">${['2764-fe0f', '1f60d', '1f44f'].map(code => emoji(code, 36, { style: shadow(0.8) })).join('')}</div>
    </div>`) +
  `<div class="card row float" style="left:22px;right:22px;bottom:20px;padding:11px 13px;border-radius:18px">
    ${face('1f345', '#D5F3DD', 46, 'square')}<div style="flex:1;font-size:13.5px"><b>${text.tomatoes}</b>${counts(64, 12)}</div>
  </div>`

/** In the order of the slides' texts. */
const scenes: Scene[] = [feed, chat, story, map]

/**
 * Starts all 24 pictures, six languages by four scenes, at once on the same studio. The promise
 * resolves when the last is saved and rejects with the first failure; the studio must stay open
 * until then, and index.ts closes it only afterwards.
 */
export const makeSlides = (studio: Studio): Promise<unknown> =>
  Promise.all(
    (Object.keys(words) as Language[]).flatMap(language =>
      scenes.map(async (scene, index) => {
        // The fallback serves a scene that has no ratio in its row, such as a fifth one added to
        // `scenes` alone.
        const ratio = ratios[language][index] ?? 0.9253
        // In real pixels and rounded once, so that drawing and cut share the number: 1125 / 0.9251
        // = 1216.09 becomes 1216.
        const height = Math.round((WIDTH * SCALE) / ratio)
        // Turns rows, text and the start and end corners around. Offsets given as left or right
        // keep their side.
        const direction = language === 'ar' ? 'rtl' : 'ltr'
        // The hill comes first, so that the phone and the card are painted over it.
        const html = `${STYLE}<div class="stage" dir="${direction}"><div class="hill"></div>${scene(words[language])}</div>`
        // Counts from 2, because the first slide is the animation that firstSlide.ts makes: index
        // 0, the feed, is slide_2.
        const slide = `slide_${index + 2}`
        // The studio is given CSS pixels, and these need not be whole: 1216 / 3 is 405.33.
        const drawn = await studio.draw({ width: WIDTH, height: height / SCALE, html })
        // Fixes the size at exactly 1125 by `height`, however the fraction was rounded in drawing.
        // sharp refuses an area that goes beyond the picture, so the drawing must be at least that
        // large.
        const picture = await sharp(drawn)
          .extract({ left: 0, top: 0, width: WIDTH * SCALE, height })
          .toBuffer()
        // The folder and the file share the slide's name, as in onboarding_en/slide_2/slide_2. The
        // width passed on is the 375 of the layout, not the 1125 of the picture.
        await savePicture(picture, `assets/images/onboarding_${language}/${slide}/${slide}`, WIDTH)
      }),
    ),
  )
