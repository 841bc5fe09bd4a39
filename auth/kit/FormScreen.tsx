import type { ComponentProps, ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { isAndroid11AndNewer } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { THEME, VorlaLogoTitle } from '@/ui/components/VorlaLogoTitle';
import { Color } from '@/ui/tokens';
import { authStyles, KEYBOARD_BEHAVIOR, KEYBOARD_PADDING } from './styles';
import { TextButton } from './TextButton';

/** `screenWrapper` keeps clear of the status bar itself. */
export const SAFE_EDGES: Edge[] = ['bottom'];

export const FootLink = (link: ComponentProps<typeof TextButton>) => (
  <View style={authStyles.bottomContainerInputsScreen}>
    <TextButton titleStyle={authStyles.cancel} {...link} />
  </View>
);

type Props = {
  title: string;
  /** The link at the foot, "Cancel" unless it is given another title. */
  onLeave: () => void;
  leaveTitle?: string;
  /** Stands at the foot in place of the link. */
  buttons?: ReactNode;
  children: ReactNode;
};

/** A white page with the logo, a title and a short form. The form scrolls where the keyboard leaves too little room. */
export function FormScreen({ title, onLeave, leaveTitle = t('header.cancel'), buttons, children }: Props) {
  const foot = buttons || <FootLink title={leaveTitle} onPress={onLeave} testID="SignUpScreenCancelButton" />;

  return (
    <SafeAreaView edges={SAFE_EDGES} testID="LoginScreen" style={styles.page}>
      <KeyboardAvoidingView
        behavior={KEYBOARD_BEHAVIOR}
        keyboardVerticalOffset={KEYBOARD_PADDING}
        style={authStyles.screenWrapper}
      >
        <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
          <VorlaLogoTitle title={title} theme={THEME.DARK} />
          {children}
        </ScrollView>
        {!isAndroid11AndNewer && foot}
      </KeyboardAvoidingView>
      {isAndroid11AndNewer && foot}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', backgroundColor: Color.WHITE } });
