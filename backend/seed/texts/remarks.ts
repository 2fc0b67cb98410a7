/** What people write below posts. */
export const remarks = `
Beautiful!
I will be there.
Is it open on Sunday too?
This made my day, thank you.
Do I need to book?
My children loved it.
How much is it for two?
Best place in town, honestly.
Saved for the weekend.
Can I bring a friend?
Looks delicious.
We passed by yesterday and it was closed. Did the hours change?
Congratulations!
I have been waiting for this.
Where exactly is it?
Next to the old printing house, you can't miss it.
Great light in the second picture.
Count me in.
Is there something for beginners?
Yes, every Thursday at six.
The soup was wonderful, please keep it on the menu.
Can you come with a dog?
Dogs are welcome, ours is there every day.
So proud of you.
I need one of these.
What a team!
Thank you for organising this.
See you there!
Спасибо, очень красиво!
А по выходным вы работаете?
Мы с дочкой обязательно придём.
Как записаться?
Лучшее место в городе.
رائع جدا!
هل يوجد مكان يوم الجمعة؟
شكرا لكم، كانت أمسية جميلة.
أين يقع المكان بالضبط؟
`
  .trim()
  .split('\n')

/**
 * Replies in the voice of a place's owner, one per line. The trim drops the line breaks just
 * inside the backticks; without it the split would add an empty string at each end, giving ten
 * entries instead of eight.
 */
export const answers = `
Thank you!
Yes, of course.
Until eight in the evening.
Just come by, we will find a place.
Write to us, please, then we keep one for you.
You are always welcome.
Спасибо, ждём вас!
أهلا بك في أي وقت.
`
  .trim()
  .split('\n')

/**
 * Short notices a place might give about itself, each kept to one line because every line break
 * starts a new entry. Only the outer ends are trimmed, so a blank line or indentation added
 * between entries would end up in the array.
 */
export const statuses = `
Open until midnight today
Back on Monday
Two places left for Thursday
Looking for help behind the counter
Fresh bread at eight and at four
On the road until Sunday
New season starts this week
Taking bookings for the winter
`
  .trim()
  .split('\n')
