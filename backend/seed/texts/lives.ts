/** What people post in their own name. */
const english = `
Finally finished the portrait series I started in spring. Twelve neighbours, one lamp, no retouching.
The harbour was completely still at six this morning. Worth the alarm clock.
Two free places in next week's beginners' group. Write to me if you have been thinking about it for a year.
My neighbour's cat has decided that my workshop is his office now.
New season, new prices, same coffee stains on the calendar. Bookings for autumn are open.
Does anybody know a good place for second-hand bicycles? My old one has retired.
Before and after. Four days of work and a lot of sanding.
First frost on the allotment. The pumpkins are in, the roses are wrapped.
I am looking for two people who want to learn the basics and don't mind laughing at themselves.
Sunday project: a shelf from the boards of an old boat.
Thank you all for coming yesterday. I did not expect to need more chairs.
A client asked for "something like this, but happier". I think we got there.
Morning swim number one hundred this year. The water is nine degrees and I regret nothing.
Small studio, big window, good light until four. If you need a room for an afternoon, ask.
Cooked for twelve people last night. The soup was supposed to be the starter and became the evening.
Found this on the flea market for the price of a sandwich. It still works!
Three things I tell every beginner: start small, start badly, start today.
The view from the roof of the library. They open it on the first Sunday of the month.
Back from the islands with wet shoes and four hundred pictures.
A rainy day is a good day to sharpen tools.
My students played their first concert today. Nobody cried, apart from me.
If you see a grey dog with one white ear near the river, please call me. He answers to Bruno.
The grey dog with the white ear is home again! He had been visiting the butcher.
This is what forty hours of patience look like.
I moved my workshop to the yard behind the old printing house. Come and see it on Friday from five.
Offering a short consultation free of charge this week, for anybody who has just moved here.
The chestnuts in the park are ready. So are the children of the whole street.
Trying a new recipe tonight. Neighbours, you may ring the bell at eight.
Half-time: 2:2. I am too old for this, and I love it.
Every wall tells you how it wants to be painted, if you listen long enough.
New cards, printed by hand in the shop around the corner.
Who is in for a slow run along the river on Saturday? Slow means slow.
I have been repairing watches for thirty years and this one still surprised me.
The best compliment today: "It looks as if it had always been there."
Winter timetable is online. The early class stays early, sorry.
`
/**
 * posts.ts gives these lines to people whose names are written in Cyrillic. It looks at the
 * letters of the text, so a line here needs at least one from а to я, and a line of the English
 * block must not contain any.
 */
const russian = `
Утренний туман над рекой. Ради таких кадров и стоит вставать в пять.
Медовик сегодня удался особенно. Осталось четыре кусочка, кто первый?
Набираю небольшую группу на октябрь: три человека, два раза в неделю.
Сделал полку, про которую говорил полгода. Жена не верит.
Первый снег! Завтра встречаемся у моста с санками.
Вчера на квартирнике было двадцать человек и один контрабас. Спасибо, что пришли.
Ищу помещение под мастерскую, метров двадцать, лучше с окном во двор.
Ученица сдала экзамен на отлично. Я волновалась больше неё.
Осенние букеты готовы: немного красного, немного дикого, ничего лишнего.
`
/**
 * These go to people with Arabic names. Cyrillic is tested first, so a single Cyrillic letter in
 * one of these lines would send it to the wrong people. The Arabic comma is plain text here; only
 * the end of a line separates two posts.
 */
const arabic = `
ضوء الصباح على الجسر القديم، صورة اليوم.
طبخت المقلوبة لعشرة أشخاص ولم يبق شيء. شكرا لكم جميعا.
مكانان متاحان في دورة المبتدئين هذا الشهر.
أنهيت اليوم لوحة خط جديدة، ما رأيكم؟
أبحث عن مقهى هادئ للعمل قرب الميناء، هل من اقتراح؟
أول درس في الحديقة هذا الموسم. الجو كان رائعا.
شكرا لكل من حضر المعرض أمس، كان يوما جميلا.
تجربة وصفة أمي للمرة العاشرة، وأخيرا نجحت.
`

/**
 * One line is one post, so a text can't run over two lines. Trimming removes the line breaks next
 * to the backticks, which would otherwise become empty posts at the start and end of each block. A
 * blank line inside a block is not removed and would count as a post. The three blocks give 35, 9
 * and 8 texts, 52 in all, and posts.ts tries to publish each of them once, next to the texts of
 * places. The list is flat and carries no language; the reader has to find it out from the
 * letters.
 */
export const lives = [english, russian, arabic].flatMap(texts => texts.trim().split('\n'))
