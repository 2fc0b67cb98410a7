/** Name, nickname and trade of the people in town, and what they say of themselves. */
export interface Person {
  /**
   * Read from the first column, where only the exact word 'man' gives a man; whatever else stands
   * there is read as 'woman'.
   */
  person: 'woman' | 'man'
  /**
   * The part of the name before its first space.
   */
  first: string
  /**
   * All that follows the first space, so a surname of several words stays whole. It is empty for
   * somebody with a single name.
   */
  last: string
  /**
   * Written in Latin letters for everybody, also where the name itself is Cyrillic or Arabic, and
   * different in each row. Nothing here checks that, so a new row needs a look at the others.
   */
  alias: string
  /**
   * In the language of the name, like the description after it.
   */
  trade: string
  about: string
}

/**
 * Makes a person of each line. The cells are trimmed one by one, so the padding that lines up the
 * columns doesn't matter, unlike in the table of looks.ts. Trimming the table as a whole first
 * drops the empty lines at its ends, which would otherwise become people without a name.
 */
const read = (table: string): Person[] =>
  table
    .trim()
    .split('\n')
    .map(line => {
      // Columns count by position, and a missing one becomes an empty string rather than an error.
      // A bar inside the description would cut it short, because parts after the fifth are
      // ignored.
      const [person, name = '', alias = '', trade = '', about = ''] = line.split('|').map(part => part.trim())
      const [first = '', ...last] = name.split(' ')
      // The surname's words were split at single spaces and are joined the same way, so they come
      // back as they were written.
      return { person: person === 'man' ? 'man' : 'woman', first, last: last.join(' '), alias, trade, about }
    })

/**
 * The table has 52 rows in three scripts: 35 Latin names, then 9 Cyrillic and 8 Arabic ones. These
 * are the scripts in which lives.ts has its posts, and posts.ts looks for a name in the script of
 * each text. Whoever takes out rows should leave somebody for each script. The columns are sex,
 * full name, alias, trade and description, in this order.
 */
export const people = read(`
  man   | Oliver Hart | oliver.hart | Photographer | Portraits, weddings and the harbour at five in the morning.
  woman | Maya Chen | maya.chen | Yoga teacher | Slow mornings, strong backs. Classes for beginners every weekday.
  man   | Jonas Berg | jonas.berg | Carpenter | Tables that outlive us. Small repairs welcome too.
  woman | Amelia Frost | amelia.frost | Illustrator | I draw books for children and walls for cafés.
  man   | Lucas Meyer | lucas.meyer | Bicycle mechanic | If it has two wheels, I have fixed it.
  woman | Nora Quinn | nora.quinn | Florist | Wild bouquets from gardens around town.
  man   | Theo Laurent | theo.laurent | Chef | French food without the fuss. Private dinners for up to twelve.
  woman | Ida Holm | ida.holm | Speech therapist | Playful lessons for children from three years.
  man   | Samuel Okafor | samuel.okafor | Football coach | Saturday league, all ages, no shouting parents.
  woman | Clara Weiss | clara.weiss | Piano teacher | Twenty years of patience. First lesson is free.
  man   | Hugo Nilsson | hugo.nilsson | Software developer | I build apps for people who hate apps.
  woman | Elena Rossi | elena.rossi | Translator | Italian, English, Danish. Contracts, menus, love letters.
  man   | Marcus Webb | marcus.webb | Personal trainer | Strength for busy people: three hours a week are enough.
  woman | Freya Lund | freya.lund | Potter | Cups with a fingerprint. Open studio on Thursdays.
  man   | Adam Novak | adam.novak | Electrician | Clean work, clear prices, no surprises.
  woman | Zoe Martin | zoe.martin | Make-up artist | Weddings, stage and the occasional vampire.
  man   | Felix Brandt | felix.brandt | Tour guide | The town's history, including the parts they leave out.
  woman | Grace Kim | grace.kim | Architect | Small houses with a lot of light.
  man   | Noah Fischer | noah.fischer | Barista | Ask me about the grinder. Or rather don't.
  woman | Isla Reid | isla.reid | Veterinary nurse | Calm hands for nervous cats.
  man   | Leo Santos | leo.santos | Dance teacher | Salsa on Tuesdays, tango when it rains.
  woman | Hanna Vogel | hanna.vogel | Gardener | Balconies, courtyards and stubborn roses.
  man   | Ethan Cole | ethan.cole | Sound engineer | Live sound and small studios.
  woman | Mila Petrova | mila.petrova | Nutritionist | Eat well without counting anything.
  man   | Arthur Bell | arthur.bell | Bookbinder | Old books get a second life at my table.
  woman | Sara Lindqvist | sara.lindqvist | Midwife | Home visits all over town.
  man   | Viktor Hansen | viktor.hansen | Sailing instructor | From the first knot to the open sea.
  woman | Chloe Adams | chloe.adams | Interior designer | Rented flats can be beautiful too.
  man   | Ben Carter | ben.carter | Plumber | I answer the phone. That alone is rare.
  woman | Lily Moreno | lily.moreno | Baker | Sourdough, every day, from four o'clock.
  man   | Oscar Dahl | oscar.dahl | Chess coach | From the first opening to the regional cup.
  woman | Julia Wagner | julia.wagner | Lawyer | Tenants, families and small companies.
  man   | Max Turner | max.turner | Driving instructor | Patient, punctual, good brakes.
  woman | Emily Stone | emily.stone | Dog trainer | Happy dogs, relaxed people.
  man   | Paul Richter | paul.richter | Watchmaker | Mechanical watches and other patient machines.
  woman | Анна Соколова | anna.sokolova | Репетитор | Математика и физика для школьников. Объясняю, пока не станет просто.
  man   | Дмитрий Орлов | dmitry.orlov | Фотограф | Снимаю людей такими, какие они есть. Прогулка и тридцать кадров.
  woman | Мария Белова | maria.belova | Кондитер | Торты на заказ, медовик по бабушкиному рецепту.
  man   | Иван Кузнецов | ivan.kuznetsov | Мастер по ремонту | Сборка мебели, полки, краны. Приезжаю в день звонка.
  woman | Ольга Миронова | olga.mironova | Психолог | Очно и онлайн, спокойно и по делу.
  man   | Сергей Волков | sergey.volkov | Тренер по плаванию | Учу плавать взрослых, которые всю жизнь боялись воды.
  woman | Екатерина Лебедева | katya.lebedeva | Дизайнер одежды | Шью платья, в которых удобно жить.
  man   | Алексей Громов | alexey.gromov | Музыкант | Гитара, уроки и квартирники по пятницам.
  woman | Наталья Зимина | natalia.zimina | Флорист | Букеты без лишнего. Доставка по городу.
  woman | ليلى حداد | layla.haddad | مصممة | أصمم هويات بصرية للمقاهي والمتاجر الصغيرة.
  man   | عمر خليل | omar.khalil | طباخ | أطباق شامية كما تعلمتها من أمي.
  woman | نور السيد | nour.elsayed | معلمة لغة عربية | دروس للمبتدئين وللأطفال، حضوريا وعبر الإنترنت.
  man   | يوسف منصور | youssef.mansour | مصور | صور للأعراس والمدن القديمة.
  woman | سارة عباس | sara.abbas | خبيرة تجميل | مكياج هادئ لكل المناسبات.
  man   | كريم ناصر | karim.nasser | مدرب لياقة | تمارين قصيرة لمن لا يملك الوقت.
  woman | هدى فارس | huda.fares | خطاطة | أكتب الأسماء والقصائد بالحبر.
  man   | سامي رشيد | sami.rashid | ميكانيكي سيارات | سيارتك تعود إليك في اليوم نفسه.
`)
