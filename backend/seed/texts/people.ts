/** Name, nickname and trade of the people in town, and what they say of themselves. */
export interface Person {
  first: string
  last: string
  alias: string
  trade: string
  about: string
}

const read = (table: string): Person[] =>
  table
    .trim()
    .split('\n')
    .map(line => {
      const [name = '', alias = '', trade = '', about = ''] = line.split('|').map(part => part.trim())
      const [first = '', ...last] = name.split(' ')
      return { first, last: last.join(' '), alias, trade, about }
    })

export const people = read(`
  Oliver Hart | oliver.hart | Photographer | Portraits, weddings and the harbour at five in the morning.
  Maya Chen | maya.chen | Yoga teacher | Slow mornings, strong backs. Classes for beginners every weekday.
  Jonas Berg | jonas.berg | Carpenter | Tables that outlive us. Small repairs welcome too.
  Amelia Frost | amelia.frost | Illustrator | I draw books for children and walls for cafés.
  Lucas Meyer | lucas.meyer | Bicycle mechanic | If it has two wheels, I have fixed it.
  Nora Quinn | nora.quinn | Florist | Wild bouquets from gardens around town.
  Theo Laurent | theo.laurent | Chef | French food without the fuss. Private dinners for up to twelve.
  Ida Holm | ida.holm | Speech therapist | Playful lessons for children from three years.
  Samuel Okafor | samuel.okafor | Football coach | Saturday league, all ages, no shouting parents.
  Clara Weiss | clara.weiss | Piano teacher | Twenty years of patience. First lesson is free.
  Hugo Nilsson | hugo.nilsson | Software developer | I build apps for people who hate apps.
  Elena Rossi | elena.rossi | Translator | Italian, English, Danish. Contracts, menus, love letters.
  Marcus Webb | marcus.webb | Personal trainer | Strength for busy people: three hours a week are enough.
  Freya Lund | freya.lund | Potter | Cups with a fingerprint. Open studio on Thursdays.
  Adam Novak | adam.novak | Electrician | Clean work, clear prices, no surprises.
  Zoe Martin | zoe.martin | Make-up artist | Weddings, stage and the occasional vampire.
  Felix Brandt | felix.brandt | Tour guide | The town's history, including the parts they leave out.
  Grace Kim | grace.kim | Architect | Small houses with a lot of light.
  Noah Fischer | noah.fischer | Barista | Ask me about the grinder. Or rather don't.
  Isla Reid | isla.reid | Veterinary nurse | Calm hands for nervous cats.
  Leo Santos | leo.santos | Dance teacher | Salsa on Tuesdays, tango when it rains.
  Hanna Vogel | hanna.vogel | Gardener | Balconies, courtyards and stubborn roses.
  Ethan Cole | ethan.cole | Sound engineer | Live sound and small studios.
  Mila Petrova | mila.petrova | Nutritionist | Eat well without counting anything.
  Arthur Bell | arthur.bell | Bookbinder | Old books get a second life at my table.
  Sara Lindqvist | sara.lindqvist | Midwife | Home visits all over town.
  Viktor Hansen | viktor.hansen | Sailing instructor | From the first knot to the open sea.
  Chloe Adams | chloe.adams | Interior designer | Rented flats can be beautiful too.
  Ben Carter | ben.carter | Plumber | I answer the phone. That alone is rare.
  Lily Moreno | lily.moreno | Baker | Sourdough, every day, from four o'clock.
  Oscar Dahl | oscar.dahl | Chess coach | From the first opening to the regional cup.
  Julia Wagner | julia.wagner | Lawyer | Tenants, families and small companies.
  Max Turner | max.turner | Driving instructor | Patient, punctual, good brakes.
  Emily Stone | emily.stone | Dog trainer | Happy dogs, relaxed people.
  Paul Richter | paul.richter | Watchmaker | Mechanical watches and other patient machines.
  Анна Соколова | anna.sokolova | Репетитор | Математика и физика для школьников. Объясняю, пока не станет просто.
  Дмитрий Орлов | dmitry.orlov | Фотограф | Снимаю людей такими, какие они есть. Прогулка и тридцать кадров.
  Мария Белова | maria.belova | Кондитер | Торты на заказ, медовик по бабушкиному рецепту.
  Иван Кузнецов | ivan.kuznetsov | Мастер по ремонту | Сборка мебели, полки, краны. Приезжаю в день звонка.
  Ольга Миронова | olga.mironova | Психолог | Очно и онлайн, спокойно и по делу.
  Сергей Волков | sergey.volkov | Тренер по плаванию | Учу плавать взрослых, которые всю жизнь боялись воды.
  Екатерина Лебедева | katya.lebedeva | Дизайнер одежды | Шью платья, в которых удобно жить.
  Алексей Громов | alexey.gromov | Музыкант | Гитара, уроки и квартирники по пятницам.
  Наталья Зимина | natalia.zimina | Флорист | Букеты без лишнего. Доставка по городу.
  ليلى حداد | layla.haddad | مصممة | أصمم هويات بصرية للمقاهي والمتاجر الصغيرة.
  عمر خليل | omar.khalil | طباخ | أطباق شامية كما تعلمتها من أمي.
  نور السيد | nour.elsayed | معلمة لغة عربية | دروس للمبتدئين وللأطفال، حضوريا وعبر الإنترنت.
  يوسف منصور | youssef.mansour | مصور | صور للأعراس والمدن القديمة.
  سارة عباس | sara.abbas | خبيرة تجميل | مكياج هادئ لكل المناسبات.
  كريم ناصر | karim.nasser | مدرب لياقة | تمارين قصيرة لمن لا يملك الوقت.
  هدى فارس | huda.fares | خطاطة | أكتب الأسماء والقصائد بالحبر.
  سامي رشيد | sami.rashid | ميكانيكي سيارات | سيارتك تعود إليك في اليوم نفسه.
`)
