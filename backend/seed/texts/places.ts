/** Kinds of places and communities, with what they are called, say of themselves and post. */
export interface Kind {
  /**
   * Not unique: 'Cafés' and 'Restaurants' occur twice, the second time with Russian and Arabic
   * places. To tell kinds apart, compare the objects, as posts.ts does. The spelling has to agree
   * with the rows of neighbours below and with the table in looks.ts, since nothing but the text
   * connects them.
   */
  category: string
  /**
   * Opening and closing time of one day as 24-hour text with two digits for the hour, so that the
   * strings also compare in order of time. In the entries below opening comes before closing, and
   * none runs past midnight.
   */
  hours: [from: string, to: string]
  /**
   * Names of single places of this kind, in the same language as the posts. That matters because
   * posts.ts matches the texts of places by kind alone and doesn't compare scripts, as it does for
   * people.
   */
  names: string[]
  /**
   * Descriptions that would suit any place of the kind. There are fewer of them than names, three
   * to six in the first entry, so they can't be paired with the names one to one.
   */
  about: string[]
  /**
   * Texts for all places of the kind together, not for one of them. posts.ts deals them out in
   * turn over the open places, so a text shouldn't depend on which name it appears under. If no
   * place of the kind is open, its texts are not published.
   */
  posts: string[]
}

/**
 * Trims only the ends of the whole text, which takes away the line break after the opening
 * backtick. Spaces at the start of a line inside would stay, and a blank line would become an
 * empty entry.
 */
const lines = (text: string) => text.trim().split('\n')

/**
 * Lets the table below be written as plain text: names in one line divided by commas, descriptions
 * and posts one to a line. The last three arguments are all strings, so the compiler doesn't
 * notice if two of them change places. Names are divided by the Latin comma, also in the Arabic
 * entry, where the Arabic comma would leave two names in one. A name therefore can't contain a
 * comma, while descriptions and posts can.
 */
const kind = (category: string, hours: Kind['hours'], names: string, about: string, posts: string): Kind => ({
  category,
  hours,
  names: names.split(',').map(name => name.trim()),
  about: lines(about),
  posts: lines(posts),
})

/**
 * There are 22 kinds with ten posts each, 220 texts. With the 52 of lives.ts that makes 272 drafts
 * if each kind has an open place, while posts.ts has 273 positions for texts; the one left over,
 * the newest, becomes a share. So there is hardly room for more: from the second added text on,
 * some draft stays unpublished unless the number of posts grows. The Russian and Arabic entries at
 * the end are kinds of their own so that their names and posts stay together, although they borrow
 * the categories of the first two.
 */
export const kinds: Kind[] = [
  kind(
    'Cafés',
    ['08:00', '18:00'],
    'Lantern Coffee, The Blue Kettle, Crumb & Co, Café Meridian, Little Harbour Bakery, Second Cup',
    `
Coffee from a small roaster, bread from our own oven and a table by the window.
A neighbourhood café with forty seats, one long table and a very old record player.
We bake at night, so that you can have breakfast at seven.`,
    `
The cinnamon buns are out of the oven. You have about forty minutes.
New beans from Colombia this week: plum, cocoa, a little orange.
We are looking for somebody who smiles before nine in the morning. Part time, good people.
Rain outside, soup inside. Today: pumpkin with roasted seeds.
Our terrace is open again. Blankets are on the chairs.
Saturday is tasting day: six coffees, two hours, no tie.
Yes, we have oat milk. Yes, also the other one.
Thank you for three thousand cups in October!
Bring your own mug and the filter coffee is on the house today.
The window table has been free for almost ten minutes. This is your chance.`,
  ),
  kind(
    'Restaurants',
    ['12:00', '22:00'],
    'Olive & Thyme, The Copper Pot, Noodle Lane, Harbour Grill, Casa Marina, Green Table',
    `
A short menu that changes with the market. Book a table or take your chances.
Family kitchen since 1987, now run by the grandchildren.
Seasonal food, open fire and a wine list that fits on one page.`,
    `
Tonight: sea bass from the morning auction, fennel and a lot of lemon.
The autumn menu is here. Five courses, and you can have just two.
We have kept two tables for people who forget to book.
Our chef's grandmother is in the kitchen today. We all do what she says.
Lunch in half an hour or it is on us.
Mushrooms! Found this morning, on your plate this evening.
A big thank-you to the choir that sang for its supper yesterday.
Kitchen open until ten, the conversation until later.
New on the menu: roasted cauliflower that makes people quiet.
Closed on Monday for sharpening knives and sleeping long.`,
  ),
  kind(
    'Sport',
    ['07:00', '22:00'],
    'Lindhaven Runners, Rowing Club North, Boulder Barn, Town Tennis, Sunday Cyclists, Harbour Swimmers',
    `
We meet twice a week and nobody is left behind.
A club for people who like to move and even more the tea afterwards.
Courses for beginners all year, competitions for those who want them.`,
    `
Saturday, nine o'clock, at the bridge: eight kilometres at talking pace.
New routes on the north wall. The yellow one is not as friendly as it looks.
We won! Three to two, in the last minute, in the rain.
The beginners' course starts on the 12th. Shoes can be borrowed.
Water temperature today: eleven degrees. Hot tea: eighty-five.
Lost after training: one blue glove and probably a bet.
Sixty kilometres, two punctures, one cake stop. A perfect Sunday.
Thank you to the eighty volunteers of the town run.
Our youth team is looking for a goalkeeper who is not afraid of puddles.
The courts are dry again. Book online or just come by.`,
  ),
  kind(
    'Music',
    ['16:00', '23:00'],
    'The Cellar Stage, Open String Orchestra, Vinyl Corner, Harbour Jazz, Studio Nine, The Night Choir',
    `
Concerts, sessions and people who clap at the right moment.
An orchestra of amateurs who practise like professionals and laugh like amateurs.
Records, rehearsal rooms and advice nobody asked for.`,
    `
Tonight at eight: three guitars, one voice, no microphones.
The new season's programme is on the wall. And here.
We are looking for a cellist. A viola would also make us happy.
Forty-two people sang in the stairwell yesterday. The neighbours asked for more.
Crate of the week: Brazilian records from the seventies.
Open stage on Thursday. Two songs each, nobody judges.
Soundcheck. The best hour of the day.
The choir has reached the age of ten and still can't agree on a uniform.
Rehearsal room free on Wednesday mornings, drums included.
What a night. Thank you, Lindhaven!`,
  ),
  kind(
    'Books',
    ['10:00', '19:00'],
    'Paper Boat Books, The Reading Room, Lighthouse Library, Second Chapter, Comic Cave, The Slow Readers',
    `
New and used books, two armchairs and a cat with strong opinions.
A library of things and stories, run by the people of the quarter.
We read one book a month and talk about it for two.`,
    `
Book of the week: a detective who is afraid of the dark.
Story hour on Saturday at eleven. Dragons, again, by popular demand.
Four boxes of travel books have arrived. Some still have tickets in them.
We are reading the thick one this winter. Start now.
The author comes on Tuesday. She has promised to read the good part.
Swap shelf rule: take one, leave one, don't hide the cookbooks.
New opening hours: we stay until seven, so that you can, too.
Somebody returned a book after thirty-one years. No fine, just applause.
Comics for people who say that they don't read comics: aisle two.
Silent reading evening. Bring a book, get a tea, say nothing.`,
  ),
  kind(
    'Beauty',
    ['09:00', '19:00'],
    'Salon Verde, The Barber on Mill Street, Glow Studio, Curl & Cut, Nail Bar Coral, Soap & Water',
    `
Good cuts, honest advice and no talk about the weather unless you start it.
A calm place for hair, skin and half an hour without a phone.
Natural products and people who remember how you like it.`,
    `
Two appointments free today at four and five.
Before, after, and one very proud barber.
New colours for autumn: copper, chestnut and a brave blue.
First haircut ever! He got a diploma and half a biscuit.
We close early on Friday for a course. We come back even better.
Our soap is made here, from olive oil and patience.
Gift cards are ready. So are we for December.
Hair donation day on Sunday: twelve centimetres make somebody happy.
Welcome, Lea! She does curls and understands them.
Walk-ins are welcome until noon.`,
  ),
  kind(
    'Health',
    ['08:00', '17:00'],
    'Riverside Clinic, Still Point Yoga, Dental Corner, The Quiet Hour, Linden Pharmacy, Moving Well',
    `
General practice with time for questions. New patients are welcome.
Yoga, breathing and a warm floor.
Physiotherapy for backs, knees and people who sit too much.`,
    `
Flu vaccinations without an appointment, every Tuesday from eight to twelve.
New class: yoga for people who can't touch their toes.
Five exercises for your neck that take two minutes.
We have moved to the ground floor. No more stairs before the knee doctor.
Ten minutes of silence at noon, every day, free of charge.
Our night service starts at ten. Ring the left bell.
First-aid course on Saturday, with a doll named Gustav.
Children's dentist day: nobody cried, two asked to come back.
Stand up. Stretch. Drink a glass of water. You are welcome.
New physiotherapist, new slots in the evening.`,
  ),
  kind(
    'Education',
    ['09:00', '20:00'],
    'Open Door Language School, Robot Lab, Evening Academy, The Maths Garden, Little Scientists, Chess House',
    `
Courses for curious people from six to ninety-six.
Small groups, real teachers and homework that makes sense.
We learn by building things and breaking some of them.`,
    `
Danish for beginners starts on Monday. The first word is "hej".
Our robot found its way out of the labyrinth. We are still looking for ours.
Free trial lesson this week in all languages.
Volcanoes on Saturday: vinegar, baking powder and protective glasses.
She solved it in four moves. She is seven.
Evening lecture: why the moon looks bigger over the harbour.
New course: photography with the phone that you already have.
Homework help every afternoon from three. No appointment, no charge.
Graduation day! Twenty-six people, eleven countries, one very loud party.
We need old laptops for our programming class. They may be ugly.`,
  ),
  kind(
    'Art',
    ['11:00', '18:00'],
    'Gallery on the Quay, The Clay House, Print Works, Wall & Paper, Atelier Nord, Museum of Small Things',
    `
Contemporary art for people who are allowed to say that they don't get it.
Open studio with six wheels, two kilns and a lot of clay.
We print on paper, cloth and sometimes on ourselves.`,
    `
Opening on Friday at seven. The artist is shy, the wine is not.
Fresh from the kiln. One of them has a secret.
Linocut for beginners: bring an idea, take home ten prints.
The museum has a new smallest exhibit. Bring your glasses.
Draw your neighbour! Sunday at three, paper is here.
A wall of forty metres, eleven painters, one weekend.
This is where the blue comes from.
Last days of the exhibition. We will miss the elephant.
The children's class has painted the future. It has a lot of trees.
Studio to share, north light, kind people.`,
  ),
  kind(
    'Outdoors',
    ['06:00', '21:00'],
    'Friends of Linden Park, Coast Path Walkers, Urban Beekeepers, The Allotment Society, Bird Watch Lindhaven, Kayak Point',
    `
We look after the green parts of town and enjoy them together.
Walks for all ages, every second Sunday, in any weather.
Gardens, bees and surprisingly good cake.`,
    `
Forty new trees since this morning. Thank you for every spade.
First kingfisher of the year, below the old bridge.
Sunday's walk: eleven kilometres, two ferries, one lighthouse.
The honey is ready. It tastes of lime trees and July.
Tomatoes! Please take tomatoes. We can't eat any more tomatoes.
Guided kayak tour at sunset, three boats left.
The swans are back and have taken over the jetty.
Help us clean the river bank on Saturday. Gloves and soup are provided.
Night walk with bats. Quiet shoes, please.
The crocuses did not read the weather report.`,
  ),
  kind(
    'Animals',
    ['08:00', '19:00'],
    'Happy Paws, City Vet, The Cat Café, Riding School West, Shelter by the River, Fin & Feather',
    `
We look after animals while you look after the rest.
Vets who also listen to the owners.
Twelve cats, good coffee and strict rules about laps.`,
    `
Milo is looking for a home. He likes sofas and distrusts umbrellas.
Puppy class on Saturday. It will be chaos. It will be lovely.
Adopted! Luna moved into a house with a garden today.
Vaccination week: no queue, no fear, many biscuits.
Our oldest pony turns thirty. There will be carrots.
Please don't feed bread to the ducks. Peas are fine.
New cats have arrived. They are already in charge.
Dog walkers wanted for weekday mornings.
Fireworks are coming: five tips for nervous animals.
Who lost a tortoise? Slow, friendly, answers to nothing.`,
  ),
  kind(
    'Workshops',
    ['09:00', '18:00'],
    'The Repair Café, Bike Kitchen, North Wood Joinery, Needle & Thread, Phone Doctor, The Tool Library',
    `
Bring what is broken. We fix it together, and you learn how.
Handmade furniture and repairs by people who like wood.
Why buy a drill for one hole? Borrow ours.`,
    `
Repaired this month: 31 lamps, 12 toasters and one accordion.
Learn to sew on a button. It is easier than buying a shirt.
This chair has been sat on for ninety years and is ready for more.
New in the tool library: a carpet cleaner and a very long ladder.
Free bicycle check on Friday between four and seven.
Your phone fell into the soup? It happens. Come by.
We are building a table for thirty people. Who is hungry?
Workshop for children: make a bird house and keep all fingers.
The accordion works! Its owner played for an hour.
Open for everybody on the first Saturday of the month.`,
  ),
  kind(
    'Shops',
    ['10:00', '19:00'],
    'Old Harbour Market, The Spice Route, Unpacked, Toy Ship, Cheese & Friends, The Plant Room',
    `
Twenty-five stalls under one old roof, every day but Monday.
Good things in jars, without packaging and without hurry.
A small shop with large plants.`,
    `
Strawberries, the first ones, and they smell as they should.
New delivery: saffron, cardamom and a tea that we can't pronounce.
Bring your jars on Wednesday and save ten per cent.
This fig tree has a name and is looking for a window.
Tasting today: three cheeses, from mild to brave.
The market is open until nine this Thursday, with live music.
Wooden trains are back. Also for grown-ups.
We mend toys. The queue of bears is long but patient.
Local honey, local bread, local gossip.
Closing time is when the last customer has found what they need.`,
  ),
  kind(
    'Technology',
    ['09:00', '21:00'],
    'Hackspace Lindhaven, Code & Coffee, The Maker Garage, Women in Tech North, Retro Computer Club, Data for Good',
    `
A workshop with computers, soldering irons and a sofa.
We meet every week to build things that might be useful.
Old machines, new ideas and a 3D printer named Olga.`,
    `
Olga has printed a spare part for a 1974 sewing machine. It fits.
Talk on Thursday: how to keep your grandmother's account safe.
Bring a bug, get a coffee.
Our weather station is online. It is raining, says the weather station.
Beginners' evening: blink an LED and feel like a wizard.
We are mapping every bench in town. Which one is yours?
The old arcade machine works again. High score: 12,450.
Twenty donated laptops are ready for students who need one.
Looking for a partner for your idea? Two minutes on stage on Friday.
The hackathon ended at four. The pizza ended at nine.`,
  ),
  kind(
    'Family',
    ['08:00', '17:00'],
    'Baby Café, Playground Patrol, The Big Sandpit, Fathers on Fridays, Story Tent, Grandparents for Hire',
    `
A meeting place for people with small children and large bags.
We keep the playgrounds of the quarter clean and fun.
Help between neighbours, from babysitting to homework.`,
    `
Coffee for you, crawling space for them. Every morning from nine.
The new slide is open. We tested it. Several times.
Swap market on Sunday: clothes up to size 140.
Fathers' breakfast: last week fourteen men and twenty-two children.
We found a yellow boot in the sandpit. Size 24, left.
Tonight's story has a whale in it.
Does anybody have a pram for twins to lend for two weeks?
Face painting from two. Tigers are popular, dentists less so.
Thank you, Ingrid, for a thousand hours of reading aloud.
Lantern walk on Saturday at five, starting at the church.`,
  ),
  kind(
    'Stage',
    ['14:00', '23:00'],
    'The Pocket Theatre, Cinema Orion, Improv on the Docks, Puppet House, Dance Floor Seven, The Old Tram',
    `
Fifty-eight seats and not a bad one among them.
Films that you can't find at home, and popcorn that you can hear.
A stage for beginners, returners and the merely curious.`,
    `
Premiere tonight. Somebody has hidden the director's shoes.
Film of the week: two hours without a single car chase.
Three tickets left for Saturday. Then two. Then one.
Our puppets have been repainted and look ten years younger.
Improvisation for shy people, Mondays at seven.
Outdoor cinema in the park on Friday. Bring a blanket.
The costume store sells what it no longer needs. Who wants to be a pirate?
Standing ovations! Partly because we had too few chairs.
Swing class: no partner needed, no talent either.
Curtain up in ten minutes.`,
  ),
  kind(
    'Neighbours',
    ['09:00', '20:00'],
    'Weaver Street Neighbours, Quay Quarter, Community Fridge, Night Bus Friends, Town Gardeners, The Long Table',
    `
News, help and borrowed ladders between people of one street.
Food that is too good to throw away, open to everybody.
Once a month we eat together in the middle of the road.`,
    `
The fridge is full: bread, apples and far too much yoghurt.
Street party on the 20th. Who has a piano with wheels?
The water will be off tomorrow from nine to eleven. Fill your kettles.
Lost key with a red ribbon, found at number 14.
Two hundred people at one table. We have proof.
Can somebody water plants in August? Payment in tomatoes.
The new lamp in the passage works. So do our protests.
Moving help wanted on Saturday, third floor, no lift, good pizza.
We planted bulbs along the whole street. Wait for April.
Welcome to the new family at number 9!`,
  ),
  kind(
    'Travel',
    ['09:00', '18:00'],
    'Hostel Compass, Island Ferries, Night Train Society, Backpack & Tea, Harbour Hotel, Slow Trips',
    `
Beds, maps and advice from people who have missed many trains.
Trips by ferry, rail and bicycle. Planes are for birds.
A small hotel with a big breakfast.`,
    `
The summer timetable is here: six ferries a day, the last one at nine.
Room 4 has the best view and the worst door. We love it.
Talk and pictures on Wednesday: to Istanbul by train.
Breakfast until eleven, because holidays.
Where to sleep, eat and dance for forty a day: our new list is online.
The islands on a Tuesday in May. You and three sheep.
Map tip: follow the green line until it smells of waffles.
We have found a tent, two hats and one sense of adventure.
Late arrival? The key is in the box, the soup is on the stove.
New tour: the coast by bicycle in four easy days.`,
  ),
  kind(
    'Photography',
    ['10:00', '19:00'],
    'The Darkroom, Lens Club, Analogue Sundays, Studio Lindhaven, Street Frames, Print & Frame',
    `
Film, chemicals and red light for everybody.
A club that walks slowly and looks twice.
Studio by the hour, with daylight from the north.`,
    `
Theme of the month: doors.
Developed today after forty years in a drawer. Do you know these people?
Photo walk on Sunday at seven. The light does not wait.
New paper has arrived. We are unreasonably excited.
Passport photos in which you look alive.
The exhibition of our beginners opens tomorrow, and we are proud.
One street, one lens, one hour.
We buy old cameras, also with sand in them.
How to photograph fog, in three simple disappointments.
Frame of the day.`,
  ),
  kind(
    'NFT',
    ['12:00', '20:00'],
    'Pixel Harbour, Block Gallery, Digital Tides, The Token Room, Mint & Paper, Cube Collective',
    `
Digital art with and without a wallet. We explain both.
A gallery whose walls are screens.
Artists who sell pixels and still own brushes.`,
    `
New collection: one hundred lighthouses, none of them real.
Beginners' evening: what a token is, and what it isn't.
Artist of the month: she paints with weather data.
The auction ended at noon. Congratulations to all three winners.
Opening in two worlds at once. Only one has snacks.
We have printed what cannot be touched.
Ask us anything, apart from tomorrow's price.
This lighthouse changes its colour with the tide.
Studio visit on Saturday, screens and sandwiches.
Ten per cent of every sale goes to the music school.`,
  ),
  kind(
    'Cafés',
    ['09:00', '21:00'],
    'Чайная «Самовар», Пекарня «Колос», Книжный клуб «Страница», Шахматный клуб «Ладья», Детская студия «Карандаш», Театр на набережной',
    `
Место, куда хочется возвращаться: тёплый свет, разговоры и пироги.
Собираемся каждую неделю. Новичкам всегда рады.
Небольшая команда, большие планы и очень хороший чай.`,
    `
Сегодня пироги с вишней. Вчера их хватило на сорок минут.
В субботу читаем вслух рассказы. Начало в пять, вход свободный.
Открыли запись на осенние занятия для детей от четырёх лет.
Турнир закончился вничью, но чай победил.
Нужен аккордеонист на один вечер. Оплата пирогами и аплодисментами.
Премьера в пятницу! Осталось девять билетов.
Испекли первый ржаной хлеб в новой печи.
Спасибо всем, кто помог с ремонтом. Стены сохнут, мы радуемся.
Теперь работаем до девяти вечера.
Новая выставка детских рисунков: тридцать котов и один крокодил.`,
  ),
  kind(
    'Restaurants',
    ['11:00', '23:00'],
    'مطعم الياسمين, مقهى النخيل, مكتبة النور, حلويات دمشق, نادي الخط العربي, سوق التوابل',
    `
أطباق بيتية ووصفات قديمة في قلب المدينة.
مكان هادئ للقاء الأصدقاء، مفتوح كل يوم.
نلتقي كل أسبوع، والجميع مرحب بهم.`,
    `
طبق اليوم: منسف باللبن، حتى نفاد الكمية.
وصلت الكتب الجديدة، تعالوا وتصفحوها مع كوب شاي.
أمسية موسيقية يوم الخميس في الثامنة مساء.
الكنافة ساخنة الآن. نحن ننتظركم.
درس مجاني في الخط العربي يوم السبت للكبار والصغار.
شكرا لكم على عام كامل من الزيارات الجميلة.
توابل جديدة من حلب واليمن على الرفوف.
نبحث عن مساعد في المطبخ لعطلة نهاية الأسبوع.
غيرنا مواعيد العمل: نفتح من الحادية عشرة صباحا.
قهوة بالهيل للجميع هذا المساء.`,
  ),
]

/** Categories that go together: a place may have a second one from its own row. */
export const neighbours = [
  ['Cafés', 'Restaurants', 'Shops', 'Travel'],
  ['Sport', 'Outdoors', 'Health', 'Beauty', 'Animals'],
  ['Music', 'Stage', 'Art', 'Photography', 'NFT', 'Books'],
  ['Education', 'Technology', 'Workshops', 'Family', 'Neighbours'],
]

/** Kinds that exist in the catalogue although no place in town is of them yet. */
export const furtherCategories = ['Cars', 'Real estate', 'Finance', 'Government']
