/*
 * Sets up the shared header with a back button on the left, an optional one-line title in the
 * middle and the help button on the right. A missing or empty title leaves the middle empty.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { BackButton } from '@/ui/headers/BackButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { HelpButton } from '@/ui/hints/HelpButton';
import { Color, FontStyle } from '@/ui/tokens';

/**
 * Without backTitle, the label is looked up while rendering and not when the module loads.
 */
type Props = { onBack: () => void; title?: string; backTitle?: string; backTestID?: string };

/** The white bar of both screens, with a way to support. */
export function GuidanceHeader({ onBack, title, backTitle = t('header.back'), backTestID }: Props) {
  return (
    <TransparentHeader
      withShadow={false}
      backgroundColor={Color.WHITE}
      left={<BackButton title={backTitle} onPress={onBack} testID={backTestID} />}
      title={
        title ? (
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        ) : null
      }
      right={<HelpButton />}
    />
  );
}

const styles = StyleSheet.create({ title: { ...FontStyle.TITLE_SMALL, textAlign: 'center' } });
