import { hasSupport, openContactSupportComposer } from '@/core/alerts/support';
import { t } from '@/core/i18n/translate';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, Padding } from '@/ui/tokens';

const ICON_SIZE = 21;

const onPressHelpButton = () => openContactSupportComposer();

/** Stands at the right of the tutorials' headers, if anybody reads what is sent to support. */
export const HelpButton = () =>
  hasSupport() ? (
    <RoundedButton
      title={t('settings.help')}
      onPress={onPressHelpButton}
      rightSvg={
        <GlyphIcon
          name="intercom"
          size={ICON_SIZE}
          color={Color.WHITE}
          style={{ marginLeft: Padding.SMALL }}
        />
      }
    />
  ) : null;
