/*
 * Creates the advertising of the town together with its media files, views, accounts, packages and
 * transactions. Each offer is tied to an existing space by name and takes its author and position
 * from there, so the townsfolk must be complete beforehand. The position of an offer in the list
 * decides its ids, age and payment, and the transactions refer to ads by those ids.
 */
import { pictures } from '../pictures.ts'
import type { Advertising, State } from '../state.ts'
import type { Chance } from './chance.ts'
import type { Townsfolk } from './Townsfolk.ts'
import { ago, day, hour } from './times.ts'

type Advertised = Pick<
  State,
  | 'ads'
  | 'ad_views'
  | 'media_files'
  | 'cash_accounts'
  | 'transactions'
  | 'payment_gateways'
  | 'payment_packages'
  | 'payments'
>

/**
 * The place must equal a space's name exactly, or the offer is left out. New offers belong at the
 * end, since inserting one shifts the ids and ages of those after it.
 */
const offers: [place: string, name: string, text: string][] = [
  ['Lantern Coffee', 'Breakfast for two', 'Two coffees, two buns and the table by the window, all week.'],
  ['Lindhaven Runners', 'Run with us', 'Eight weeks from the sofa to five kilometres. Start on Monday.'],
  ['Lantern Coffee', 'Night of the roasters', 'Six roasters, one long table, free tasting until ten.'],
  ['Olive & Thyme', 'Five courses in autumn', 'Mushrooms, pumpkin and a dessert that smokes.'],
  ['The Cellar Stage', 'Three guitars, no microphones', 'Tonight at eight. The first drink is on us.'],
  ['Boulder Barn', 'First climb free', 'Shoes and chalk included. Courage comes by itself.'],
  ['Paper Boat Books', 'Buy two, read three', 'The third book is a surprise, and a gift.'],
  ['Kayak Point', 'Sunset on the water', 'Two hours, one river, hot tea at the end.'],
  ['The Plant Room', 'Adopt a fig tree', 'Small, green and very grateful.'],
  ['Cinema Orion', 'Monday is cinema day', 'Every film for half the price.'],
  ['Still Point Yoga', 'A week for your back', 'Seven mornings, seven short lessons.'],
]

/** The places that advertise with a video. */
const filmed: Record<string, string> = {
  'Cinema Orion': 'party',
  'Kayak Point': 'ride',
  'Boulder Barn': 'coffee',
}

/** Advertising around the middle of the town, and the points that pay for it. */
export const advertise = (chance: Chance, { spaces, residents }: Townsfolk): Advertised => {
  const result: Advertised = {
    ads: [],
    ad_views: [],
    media_files: [],
    transactions: [],
    payments: [],
    cash_accounts: [
      { id: 1, user_id: '1', balance: 125_000, base_balance: 0, currency: 'POINT' },
      { id: 2, user_id: '2', balance: 3000, base_balance: 0, currency: 'POINT' },
    ],
    payment_gateways: ['ROBOKASSA'],
    payment_packages: [
      {
        id: '1',
        name: 'functions.basic',
        amountFrom: 49_900,
        amountTo: 50_000,
        active: true,
        features: ['card.map', 'business.profiles.maintain'],
      },
      {
        id: '2',
        name: 'functions.advanced',
        amountFrom: 149_900,
        amountTo: 200_000,
        active: false,
        features: ['advertisements.places', 'preroll.disabling'],
        parentPackageId: '1',
      },
      {
        id: '3',
        name: 'functions.professional',
        amountFrom: 499_900,
        amountTo: 1_000_000,
        active: false,
        features: ['individual.conditions'],
        parentPackageId: '2',
      },
    ],
  }
  // These are the very arrays inside result, so pushing to them fills what is returned.
  const { ads, ad_views, media_files, transactions } = result

  offers.forEach(([place, name, description], at) => {
    const space = spaces.find(known => known.name === place)
    const picture = pictures.stories[at % pictures.stories.length]
    // Where no video is found for the place, the ad falls back on a story picture.
    const video = pictures.videos.find(({ file }) => file === `videos/${filmed[place]}.mp4`)
    if (!space || !picture) return
    // Ids come from the position in the list, so a skipped offer leaves a gap instead of moving
    // the others. The third offer has ad 2003, cover 4003 and, if it had one, video 4103.
    const id = String(2001 + at)
    const fileId = String(4001 + at)
    const videoId = String(4101 + at)
    const { file, width, height } = video ?? picture
    const size = { width, height, rotate: 0 }
    // A video's cover is the image of the same name beside it. A picture's path has no .mp4 to
    // replace and serves as its own cover.
    const cover = file.replace('.mp4', '.jpg')
    media_files.push({ id: fileId, filename: 'cover.jpg', storageUri: cover, ...size })
    if (video) media_files.push({ id: videoId, filename: 'video.mp4', storageUri: file, ...size })
    // One of the owner's has ended.
    const isOver = at === 2
    // Ages grow by an hour per offer, from one hour for the first to eleven for the last, well
    // within the lifetime of 48 hours in seconds. Only the third is older, at five days, and was
    // archived two days after it began.
    const ad: Advertising = {
      id,
      authorId: space.user_id,
      name,
      description,
      previewFileId: fileId,
      mediaFileIds: video ? [videoId] : [fileId],
      spaceId: space.id,
      lat: space.lat ?? 0,
      lng: space.lng ?? 0,
      radius: 10_000,
      lifetime: 48 * 3600,
      created: ago(isOver ? 5 * day : at * hour + hour),
      price: { basePrice: 24_000 },
      paid: at % 2 === 0,
      blocked: false,
      archived: isOver,
      archivedDate: isOver ? ago(3 * day) : undefined,
    }
    ads.push(ad)
    // The first two residents are the owner and member accounts, which thus begin without views.
    // The author is left out too, so nobody is counted on their own ad.
    const viewers = residents.slice(2).filter(user => user.id !== ad.authorId)
    // chance.some never repeats a member, so a user views an ad at most once. Fewer than the drawn
    // number come out if there are not enough viewers.
    for (const { id: user_id } of chance.some(viewers, chance.between(4, 40)))
      ad_views.push({ content_id: id, user_id })
  })

  // Amounts below zero pay for an ad and name its id; the others add points. All belong to cash
  // account 1, and the balance above is set separately, not summed from them.
  const movements: [amount: number, days: number, adId?: string][] = [
    [500, 40],
    [2000, 21],
    [-240, 5, '2003'],
    [-240, 1, '2001'],
    [-240, 0, '2002'],
    [120, 0],
  ]
  movements.forEach(([amount, days, ad_id], at) => {
    transactions.push({
      id: String(at + 1),
      cash_account_id: 1,
      amount,
      ad_id,
      inserted_at: ago(days * day + hour),
    })
  })
  return result
}
