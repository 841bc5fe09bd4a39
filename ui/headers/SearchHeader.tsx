/*
 * Puts the search look-alike and a cancel button into a transparent bar. The look-alike gets an
 * empty function, so pressing it does nothing and cancelling is the only action here.
 */
import { StyleSheet, View } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Color, Padding, Typography } from '@/ui/tokens';
import { HeaderButton } from './HeaderButton';
import { Search } from './Search';
import { TransparentHeader } from './TransparentHeader';

/** A bar with the look of a search field and a way out. It takes no query. */
export function SearchHeader({ cancelSearch }: { cancelSearch: () => void }) {
  // Light status bar text goes with the white words of this bar.
  useStatusBarStyle('light-content');
  return (
    <TransparentHeader
      left={<View style={styles.left} />}
      title={<Search openSearch={EMPTY_FUNCTION} />}
      right={
        <HeaderButton title={t('editHeader.cancelLabel')} onPress={cancelSearch} textStyle={styles.cancel} />
      }
    />
  );
}

/**
 * `cancel` reaches the button as `textStyle`, so its colour replaces the default one of
 * `HeaderButton`.
 */
const styles = StyleSheet.create({
  left: { width: Padding.SMALL },
  cancel: { ...Typography.NORMAL_TEXT, color: Color.WHITE_80, marginLeft: Padding.SMALL },
});
