import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { Theme } from '../../utils/theme'
import { MenuItem } from './MenuItem'

interface Props {
  items?: ModalMenuItem[]
  noMargin?: boolean
  containerStyle?: StyleProp<ViewStyle>
  itemHeight?: number
}

export const MenuCardsList = ({ items, noMargin, containerStyle, itemHeight }: Props) =>
  items ? (
    <View style={[!noMargin && styles.margin, containerStyle]}>
      {items.map((item, at) => (
        <MenuItem
          key={item.title}
          item={item}
          itemHeight={itemHeight}
          hideUnderline={at === items.length - 1}
        />
      ))}
    </View>
  ) : null

const styles = StyleSheet.create({ margin: { margin: Theme.space16 } })
