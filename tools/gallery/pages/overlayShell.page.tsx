import { useState } from 'react';
import { t } from '@/core/i18n/translate';
import { AppIcons } from '@/ui/icons/registry';
import { Buttons, PRESSED_BUTTON_TYPE, type PressedButtonType } from '@/ui/overlays/overlayShell/Buttons';
import { OverlayComponent } from '@/ui/overlays/overlayShell/OverlayComponent';
import { Section } from '../Page';

export const title = 'Share sheet';

export default function OverlayShell() {
  const [open, setOpen] = useState(true);
  const [pressed, setPressed] = useState<PressedButtonType>();
  const texts = {
    leftButtonText: t('shareExtension.saveAndOpen'),
    rightButtonText: t('shareExtension.saveToInbox'),
  };
  const reopen = () => {
    setPressed(undefined);
    setOpen(true);
  };

  if (!open) {
    return (
      <Section title="Buttons, plain">
        <Buttons {...texts} onLeftButtonPress={reopen} onRightButtonPress={reopen} onPressCancel={reopen} />
        <Buttons {...texts} onRightButtonPress={reopen} pressedButtonType={PRESSED_BUTTON_TYPE.INBOX} />
      </Section>
    );
  }
  return (
    <OverlayComponent
      {...texts}
      icon={AppIcons.INBOX.free}
      titleString={texts.rightButtonText}
      pressedButtonType={pressed}
      showSpinner={pressed === PRESSED_BUTTON_TYPE.SAVE_AND_OPEN}
      showDoneAnimation={pressed === PRESSED_BUTTON_TYPE.INBOX}
      onLeftButtonPress={() => setPressed(PRESSED_BUTTON_TYPE.SAVE_AND_OPEN)}
      onRightButtonPress={() => setPressed(PRESSED_BUTTON_TYPE.INBOX)}
      onPressCancel={() => setOpen(false)}
      handleAnimationFinished={() => setOpen(false)}
    />
  );
}
