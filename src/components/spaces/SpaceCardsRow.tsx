/*
 * Hands the first spaces of a top list to a row of equally wide cards, and draws nothing while the
 * list is empty.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import type { SpaceType } from '../../api/ServerTypes'
import { CardsRow } from '../../elements/lists/CardsRow'
import type { TopList } from '../../models/spaces/TopList'
import { Theme } from '../../utils/theme'
import { SpaceCard } from './SpaceCard'
import { CARD_WIDTH } from './SpaceCardWrapper'

/**
 * Each slot is a card plus this on both sides: 300 + 2 × 15 = 330 design units.
 */
const AROUND = Theme.aligned(15)

/** The first spaces of a top list side by side. */
export const SpaceCardsRow = observer(({ list, type }: { list: TopList; type: SpaceType }) =>
  list.emptyList ? null : (
    <CardsRow
      data={list.first20}
      keyExtractor={({ id }) => id}
      renderCard={space => <SpaceCard space={space} type={type} />}
      width={CARD_WIDTH + 2 * AROUND}
      style={styles.place}
    />
  ),
)

const styles = StyleSheet.create({
  place: { paddingHorizontal: AROUND, paddingVertical: Theme.space20 },
})
