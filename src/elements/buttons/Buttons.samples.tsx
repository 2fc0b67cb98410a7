/*
 * Sample screens that put the buttons of this folder side by side in their various states: long
 * text, icon on either side, counter, loading, disabled and warning. Each entry is a function that
 * returns the elements, so nothing is created until it is called. Most buttons get no onPress, as
 * only their look matters here.
 */
import { SampleRow, SampleSheet } from '../../dev/SampleSheet'
import type { Samples } from '../../dev/samples'
import { strings } from '../../translations'
import { AnimatedWidthButton } from './AnimatedWidthButton'
import { Button } from './Button'
import { ButtonBlue } from './ButtonBlue'
import { ButtonOutlined } from './ButtonOutlined'
import { LoaderAnimation } from './LoaderAnimation'
import { RoundButton } from './RoundButton'

/**
 * Puts two wide buttons into one row. The undefined width displaces the '100%' of
 * wideButton.shape, because the later entry of a style list wins, and flex: 1 then gives both an
 * equal share.
 */
const half = { flex: 1, width: undefined }

export const samples: Samples = {
  Buttons: {
    // Stands apart from the others because it fills its parent with an opaque ground and would
    // hide them.
    loading: () => <LoaderAnimation />,
    // The long texts show how FittedText copes with a full and with a half width.
    full: () => (
      <SampleSheet>
        <Button text="Подтвердить и продолжить регистрацию сообщества" icon="done" />
        <Button text={strings('common.advertising.add')} icon="plus" withShadow />
        <SampleRow>
          <Button text={strings('common.save')} loading style={half} />
          <Button text={strings('common.save')} icon="done" disabled withShadow style={half} />
        </SampleRow>
        <ButtonOutlined text={strings('common.continue')} />
        <SampleRow>
          <ButtonOutlined text={strings('common.chats')} icon="chat" counter={3} withShadow style={half} />
          <ButtonOutlined text="Перенести в архив" counter={12} style={half} />
        </SampleRow>
        <ButtonOutlined
          text="Подтвердить и продолжить регистрацию сообщества"
          icon="next"
          isRightIcon
          idBold
        />
        <SampleRow>
          <ButtonOutlined text={strings('common.delete')} icon="trash" warning style={half} />
          <ButtonOutlined text={strings('common.delete')} warning disabled style={half} />
        </SampleRow>
        <SampleRow>
          <ButtonOutlined text={strings('common.save')} loading style={half} />
          <ButtonOutlined text="Зарегистрироваться" icon="next" isRightIcon disabled style={half} />
        </SampleRow>
        <SampleRow>
          <ButtonBlue text={strings('common.chats')} icon="chats" badge={12} />
          <ButtonBlue text={strings('common.edit')} />
        </SampleRow>
        <SampleRow>
          <AnimatedWidthButton text={strings('space.add')} />
          <RoundButton />
          <RoundButton icon="phone" />
          <RoundButton icon="back" />
        </SampleRow>
      </SampleSheet>
    ),
  },
}
