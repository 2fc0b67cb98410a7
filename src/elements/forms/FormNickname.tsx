import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { MENTION_DEFAULT_VALUE } from '../../utils/validators'
import { FormFieldBlock } from './FormFieldBlock'
import { Tooltip } from './Tooltip'

/** Without the "@" in front. */
const MAX_LENGTH = 30

interface FormNicknameProps {
  field: ProxyField
  onPress?: () => void
  onSubmit?: () => void
  /** The nickname may not be changed; a touch says so. */
  disabled?: boolean
}

export const FormNickname = observer(({ field, disabled, ...rest }: FormNicknameProps) => {
  const [explained, setExplained] = useState(false)
  /** Sees every touch and leaves it to the input. */
  const onTouch = () => {
    if (disabled) setExplained(true)
    // Capture handlers run before those of the children; true would claim the touch here and keep
    // it from the input.
    return false
  }
  return (
    <View style={styles.block} onStartShouldSetResponderCapture={onTouch}>
      <FormFieldBlock
        field={field}
        label={strings('common.nickname')}
        required
        counter={{ length: field.value.length - 1, limit: MAX_LENGTH }}
        placeholder={MENTION_DEFAULT_VALUE + strings('nickname.add')}
        defaultValue={MENTION_DEFAULT_VALUE}
        maxLength={MAX_LENGTH + 1}
        disabled={disabled}
        inputStyle={disabled && styles.disabled}
        {...rest}
      />
      {explained && (
        <Tooltip
          text={strings('nickname.forbidden')}
          style={styles.tooltip}
          action={() => setExplained(false)}
        />
      )}
    </View>
  )
})

/**
 * The tooltip hangs below the block's lower edge, so the block is raised above the siblings that
 * follow it.
 */
const styles = StyleSheet.create({
  block: { zIndex: 1 },
  disabled: { color: Theme.grayIconColor, backgroundColor: Theme.unEditableColor },
  tooltip: { top: '100%' },
})
