import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Color, FontStyle } from '@/ui/tokens';
import { BackButton } from './BackButton';
import { HeaderButton } from './HeaderButton';
import { TransparentHeader } from './TransparentHeader';

type Props = {
  title?: string;
  backTitle?: string;
  onBack: () => void;
  /** While a field is typed in, a button ends the typing: "Done" if the field has changed, else "Cancel". */
  isTyping: boolean;
  hasChanged: boolean;
  onEndTyping: () => void;
};

/** The bar of a form that is saved when it is left. */
export const FormHeader = ({ title, backTitle, onBack, isTyping, hasChanged, onEndTyping }: Props) => (
  <TransparentHeader
    withShadow={false}
    title={
      title && (
        <Text role="heading" numberOfLines={1} allowFontScaling={false} style={styles.title}>
          {title}
        </Text>
      )
    }
    left={<BackButton title={backTitle} onPress={onBack} />}
    right={
      isTyping ? (
        <HeaderButton title={t(hasChanged ? 'header.done' : 'header.cancel')} onPress={onEndTyping} />
      ) : undefined
    }
  />
);

const styles = StyleSheet.create({ title: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 } });
