import { StyleSheet } from 'react-native'
import { Theme } from '../../utils/theme'
import { Spinner } from '../Spinner'

/** Stands after the last row while more of them load. */
export const ListLoader = () => <Spinner size="large" style={styles.loader} />

const styles = StyleSheet.create({ loader: { paddingTop: Theme.space18 } })
