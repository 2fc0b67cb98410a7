/*
 * Holds the French texts of the slider, the tours and the update prompts, under the same keys and
 * in the same order as the English table. A key added, renamed or removed there needs the same
 * change here.
 */
import type { Texts } from '../Texts'

export const onboarding: Texts = {
  'slider.slide1':
    'Découvrez ce qui vous entoure.\nDes gens, des lieux et des entreprises sur une même carte.',
  'slider.slide2': 'Suivez ce qui vous plaît.\nLes actualités d’ici et d’ailleurs dans un même fil.',
  'slider.slide3': 'Restez en contact.\nDes discussions et des appels avec les gens et les entreprises.',
  'slider.slide4': 'Partagez votre journée dans des publications et des stories.',
  'slider.slide5': 'Faites-vous trouver.\nPlacez votre profil ou votre entreprise sur la carte.',
  'tutorial.chats': 'Retrouvez ici vos discussions avec des personnes et des entreprises',
  'tutorial.chats.requests':
    'Retrouvez ici les demandes de participation et les discussions avec les administrateurs',
  'tutorial.location': 'Trouvez des personnes, des lieux et des offres près de vous',
  'tutorial.location.brand': 'N’affichez que les lieux de vos marques préférées',
  'tutorial.location.filters':
    'Choisissez ce qui s’affiche\u00a0: des personnes, des entreprises ou vos thématiques préférées',
  'tutorial.location.map': 'Passez de la liste à la carte',
  'tutorial.location.public': 'Soyez visible sur la carte, en permanence ou pendant 20\u00a0minutes',
  'tutorial.news': 'Retrouvez ici les nouveautés des personnes et des entreprises',
  'tutorial.news.discover':
    'Les publications de personnes et d’entreprises que vous ne connaissez pas encore',
  'tutorial.news.discover.nearby': 'Ce qui se partage à moins de 10\u00a0km de vous',
  'tutorial.news.discover.stories': 'Les meilleures publications du jour',
  'tutorial.news.feed': 'Les publications de vos abonnements',
  'tutorial.profile': 'Votre profil Borvanite\u00a0: ce que les autres voient et tous vos paramètres',
  'tutorial.profile.settings': 'Paramètres, publicités, invitations et assistance',
  'tutorial.space': 'Gérez ici vos entreprises',
  'tutorial.space.add': 'Faites connaître votre activité ou votre passion sur la carte',
  'update.recommend.description': 'La nouvelle version est plus rapide et s’installe en une minute.',
  'update.recommend.title': 'Une mise à jour est disponible',
  'update.required.description':
    'Cette version ne fonctionne plus. Mettez l’application à jour pour continuer.',
  'update.required.title': 'Mettez l’application à jour',
}
