import { useEffect, useRef, useState } from 'react';
import { ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import type { ScreenProps } from '@/core/navigation/types';
import { NEVER_SCROLLED } from '@/platform/input/scrolling';
import { Color } from '@/ui/tokens';
import { FLOW_TYPES, type FlowType } from './constants';
import { Film } from './parts/Film';
import { onIntroShown } from './parts/onIntroShown';
import { Presentation } from './parts/Presentation';
import { SignInMethods } from './parts/SignInMethods';
import { SignUpMethods } from './parts/SignUpMethods';

type Props = ScreenProps<'Intro'>;

/** The first thing that anybody sees: what the app is for and the ways in, one after the other over the same film. */
export function IntroScreen({ navigation, route }: Props) {
  const [chosen, choose] = useState<FlowType>(FLOW_TYPES.INTRO);
  const scrollView = useRef<ScrollView>(null);
  const askedFor = route.params?.flowType;
  const flowType = askedFor ?? chosen;

  useEffect(onIntroShown, []);
  // The parameter applies once, or it would undo every later choice.
  useEffect(() => {
    if (!askedFor) return;
    choose(askedFor);
    navigation.setParams({ flowType: null });
  }, [askedFor, navigation]);

  const showIntro = () => choose(FLOW_TYPES.INTRO);
  useScreenBackButton(showIntro);

  return (
    <View testID="IntroScreen" style={styles.screen}>
      <StatusBar hidden />
      <Film />
      <ScrollView
        ref={scrollView}
        // What has no room leaves at the top, and the buttons stay in sight.
        onContentSizeChange={() => scrollView.current?.scrollToEnd({ animated: false })}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        // The touch area of the link at the foot reaches below the screen.
        contentContainerStyle={[styles.content, NEVER_SCROLLED]}
      >
        <SafeAreaView edges={['bottom']}>
          {flowType === FLOW_TYPES.INTRO && <Presentation navigation={navigation} onChoose={choose} />}
          {flowType === FLOW_TYPES.SIGNUP && (
            <SignUpMethods navigation={navigation} onCancelPress={showIntro} />
          )}
          {flowType === FLOW_TYPES.LOGIN && (
            <SignInMethods navigation={navigation} onCancelPress={showIntro} />
          )}
        </SafeAreaView>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: Color.WHITE },
  content: { flexGrow: 1, justifyContent: 'flex-end' },
});
