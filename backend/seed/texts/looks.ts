/** What places of a category look like, and words for the pictures that they post. */
export const looks: Record<string, { places: string[]; photos: string[] }> = {}

/**
 * A row holds a category, its place pictures and its photo pictures, divided by a bar with exactly
 * one space on either side. Places are divided by spaces, so their names need underscores; photos
 * are divided by a comma and a space, so theirs may have spaces, as in 'ice cream'. Categories are
 * spelled as in places.ts.
 */
const table = `
Cafés | cafe bakery tea_house ice_cream juice_bar | coffee, croissant, breakfast, cake, ice cream, biscuits
Restaurants | pizzeria sushi_bar burger_place noodle_bar wine_bar | menu, pizza, sushi, soup, burgers, cheese
Sport | football_club tennis_court climbing_hall swimming_pool gym skate_park | football, tennis, run, ride, basketball, surf, sailing
Music | music_school wine_bar | concert, records, jazz, carnival
Books | book_shop | reading, library, chess
Beauty | hairdresser nail_studio spa | flowers, gifts, rainbow
Health | pharmacy yoga_studio spa gym | yoga, berries, lemonade, run before
Education | art_studio music_school book_shop | chess, robot, train, reading, watercolours
Art | art_studio gift_shop | watercolours, exhibition, knitting, by hand
Outdoors | city_park lake riverside camp_site | ducks, autumn, picnic, bees, tent, hills, night sky
Animals | vet | dog, cats, parrot, ducks
Workshops | bike_shop | bicycles, by hand, knitting, train
Shops | grocery flower_shop toy_shop gift_shop sneaker_shop jeweller fashion_shop | market, flowers, sneakers, tomatoes, pumpkins, plants
Technology | photo_studio toy_shop | robot, train, balloons
Family | toy_shop city_park | picnic, birthday, balloons, lemonade, rainbow
Stage | cinema music_school | film, carnival, concert, fireworks
Neighbours | riverside city_park grocery | picnic, market, birthday, pumpkins, lights, lemonade
Travel | hotel camp_site lake | sea, mountains, balloons, above, tent
Photography | photo_studio | night sky, lights, hills, rainbow, above
NFT | art_studio jeweller | exhibition, fireworks, lights`

// Runs once when the module is loaded, so looks is full before an importer can read it. A second
// row for the same category would replace the first.
for (const line of table.trim().split('\n')) {
  const [category = '', places = '', photos = ''] = line.split(' | ')
  // The Animals row becomes places ['vet'] and photos ['dog', 'cats', 'parrot', 'ducks']. A
  // category without a row is simply absent, although the type promises a value for any string.
  looks[category] = { places: places.split(' '), photos: photos.split(', ') }
}
