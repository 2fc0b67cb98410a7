/** Posts that are too long to be read at a glance. Their lines are paragraphs. */
export const tales = [
  `Ten years ago we opened with two tables, a borrowed grinder and a sign that my sister painted the night before.
On the first morning three people came. One of them was lost and only wanted to know the way to the harbour. He stayed for two hours, and he still comes every Thursday.
Since then we have burned eleven trays of buns, replaced the floor twice and learned the names of forty-six dogs.
On Saturday we celebrate all of that. Coffee is on us from eight until it runs out, there will be live music in the yard, and whoever brings a photo from the first years gets a slice of the big cake. Come early, the cake is not that big.`,
  `A short report from the night run, for everybody who stayed in bed.
We were thirty-one at the start and thirty-two at the end, because somebody's neighbour joined us in slippers. The bridge was closed, so the ten kilometres became eleven and a half. Nobody complained until the hill.
Next time: same place, same hour, lights and gloves. Beginners run in the middle, where it is warm and somebody always tells a story.`,
  `Этот стол я нашёл зимой у мусорных баков. Три слоя краски, одна ножка чужая, внутри ящика записка: «Купить сахар и позвонить Лизе».
Полтора месяца я снимал краску феном и старой стамеской. Под ней оказался дуб, такой светлый, что жалко было трогать маслом. Чужую ножку я оставил: она тут дольше меня.
Записку положил обратно в ящик. Если Лиза это читает: позвоните, сахар я купил.`,
  `قبل سنة كاملة بدأنا هذا المطبخ الصغير بثلاثة أطباق فقط، وكان جيراننا أول من ذاق وآخر من غادر.
اليوم صارت القائمة أطول، لكن الوصفات ما زالت من دفتر جدتي، ببقع الزيت وملاحظاتها على الهامش: قليل من الصبر، ثم كثير من الليمون.
يوم الجمعة نطبخ للجميع في الساحة. أحضروا صحونكم وكراسيكم وقصصكم، والباقي علينا.`,
]
