/*
 * Frames the opening panel and both method choosers alike. Depending on `isVorlaApp`, the logo
 * stands inside the container in its `unified` form, or before the container.
 */
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { authStyles } from '@/auth/kit/styles';
import { TextButton } from '@/auth/kit/TextButton';
import { isVorlaApp } from '@/core/config';
import { VorlaLogoTitle } from '@/ui/components/VorlaLogoTitle';

/**
 * `link` holds the properties of `TextButton` itself and is spread onto it unchanged.
 */
type Props = { link: ComponentProps<typeof TextButton>; testID?: string; children: ReactNode };

/** What stands over the film: the logo, the content, and a link at the foot. */
export const Panel = ({ link, testID, children }: Props) => (
  <>
    {!isVorlaApp && <VorlaLogoTitle />}
    <View testID={testID} style={authStyles.container}>
      {isVorlaApp && <VorlaLogoTitle unified />}
      {children}
      <View style={[authStyles.bottomContainer, authStyles.buttonsContainer]}>
        <TextButton {...link} />
      </View>
    </View>
  </>
);
