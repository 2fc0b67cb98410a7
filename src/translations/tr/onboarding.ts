/*
 * Gives the Turkish texts of the introductory slides, the tutorial hints and the prompts to update
 * the app. It is plain data: the keys are shared with the other languages, and only the values are
 * translated.
 */
import type { Texts } from '../Texts'

export const onboarding: Texts = {
  'slider.slide1':
    'Etrafınızı keşfedin.\nYeni insanlarla tanışın.\nSevdiğiniz yerleri bulun.\nHepsi tek haritada.',
  'slider.slide2': 'Sevdiklerinizi takip edin.\nYakından ve uzaktan yenilikler tek akışta.',
  'slider.slide3': 'Herkesle iletişimde kalın.\nKişiler ve işletmelerle yazışın, konuşun.',
  'slider.slide4': 'Gününüzü paylaşımlar ve hikayelerle yakınınızdakilere anlatın.',
  'slider.slide5': 'Sizi kolayca bulsunlar.\nBorvanite haritasında siz de yerinizi alın.',
  'tutorial.chats': 'Kişilerle ve işletmelerle sohbetleriniz burada',
  'tutorial.chats.requests':
    'İşletmelerinize katılmak isteyenlere buradan yanıt verin, yöneticilerle sohbetlerinizi burada bulun',
  'tutorial.location': 'Yakınınızdaki insanları, yerleri ve fırsatları bulun',
  'tutorial.location.brand': 'Yalnızca sevdiğiniz markaların yerlerini görün',
  'tutorial.location.filters':
    'Ne göreceğinizi seçin: insanlar, işletmeler ya da ilginizi çeken faaliyet alanları',
  'tutorial.location.map': 'Liste ile harita arasında geçiş yapın',
  'tutorial.location.public': 'Kendinizi haritada her zaman ya da yalnızca 20\u00a0dakika gösterin',
  'tutorial.news': 'İnsanlardan ve işletmelerden tüm yenilikler burada',
  'tutorial.news.discover': 'Henüz tanımadığınız insanların ve işletmelerin paylaşımları',
  'tutorial.news.discover.nearby': '10\u00a0km çevrenizdeki insanların paylaşımları',
  'tutorial.news.discover.stories': 'Günün en iyi paylaşımları',
  'tutorial.news.feed': 'Takip ettiklerinizin paylaşımları',
  'tutorial.profile': 'Profiliniz: başkalarının gördükleri ve tüm ayarlarınız',
  'tutorial.profile.settings': 'Ayarlar, reklamlar, davetler ve destek',
  'tutorial.space': 'İşletmelerinizi buradan yönetin',
  'tutorial.space.add': 'İşinizi ya da hobinizi haritaya ekleyin',
  'update.recommend.description': 'Daha hızlı ve daha iyi. Güncelleme yalnızca bir\u00a0dakika sürer.',
  'update.recommend.title': 'Yeni sürüm hazır',
  'update.required.description': 'Bu sürüm artık çalışmıyor. Devam etmek için lütfen güncelleyin.',
  'update.required.title': 'Lütfen uygulamayı güncelleyin',
}
