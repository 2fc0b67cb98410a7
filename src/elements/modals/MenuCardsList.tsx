/*
 * Stacks menu items in one container, with a line under each but the last.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { MenuItem } from './MenuItem'

interface Props {
  items?: readonly ModalMenuItem[]
  containerStyle?: StyleProp<ViewStyle>
}

/**
 * Titles are the keys, so they must differ within one list. An empty array still draws its
 * container.
 */
export const MenuCardsList = ({ items, containerStyle }: Props) =>
  items ? (
    <View style={containerStyle}>
      {items.map((item, at) => (
        <MenuItem key={item.title} item={item} hideUnderline={at === items.length - 1} />
      ))}
    </View>
  ) : null
