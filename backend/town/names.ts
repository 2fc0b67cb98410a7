/** What the greater places are called in other languages. Streets keep their names. */
const translations: Record<string, { ar: string; ru: string }> = {
  'Linden Park': { ar: 'حديقة الزيزفون', ru: 'Липовый парк' },
  'Castle Garden': { ar: 'حديقة القلعة', ru: 'Замковый сад' },
  'Botanic Garden': { ar: 'الحديقة النباتية', ru: 'Ботанический сад' },
  'Fisher Green': { ar: 'مرج الصيادين', ru: 'Рыбацкий луг' },
  'Orchard Green': { ar: 'مرج البساتين', ru: 'Фруктовый сквер' },
  'Market Square': { ar: 'ساحة السوق', ru: 'Рыночная площадь' },
  'Observatory Hill': { ar: 'تل المرصد', ru: 'Обсерваторный холм' },
  Linde: { ar: 'ليندا', ru: 'Линде' },
  'Amber Bay': { ar: 'خليج الكهرمان', ru: 'Янтарная бухта' },
  Northwest: { ar: 'الشمال الغربي', ru: 'Северо-Запад' },
  'University Quarter': { ar: 'الحي الجامعي', ru: 'Университетский квартал' },
  'Old Town': { ar: 'المدينة القديمة', ru: 'Старый город' },
  Harbour: { ar: 'الميناء', ru: 'Гавань' },
  Southside: { ar: 'الجانب الجنوبي', ru: 'Южная сторона' },
}

/** In the way of open map data: "name", and "name:ru" beside it. */
export const names = (name?: string): Record<string, string> => {
  if (name === undefined) return {}
  const { ar, ru } = translations[name] ?? {}
  return { name, ...(ar && { 'name:ar': ar }), ...(ru && { 'name:ru': ru }) }
}
