/*
 * Joins the parts of the flow into one object of values and handlers for the screen. An address is
 * confirmed first, then `HomeCreation` sends the home while the questions already go on; answers,
 * picture and property search wait for its `home` promise. The address, picture and property hooks
 * share one `steps` object, whose `during` guards the handlers, and the last two also share the
 * current `creation`. A failed creation leads back to SUCCESS, and confirming again resumes at the
 * question that was reached.
 */
import { useEffect, useMemo, useState } from 'react';
import { usePending } from '@/auth/kit/usePending';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { useBackButton } from '@/core/navigation/useBackButton';
import { getRemoteFlag } from '@/core/remoteConfig';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import { createHome } from '@/data/homes/actions';
import type { ImmutableHome } from '@/data/records';
import { useAskBeforeClosing } from '@/ui/hooks/useAskBeforeClosing';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import {
  getHomeType,
  getOwnershipTiming,
  getOwnershipType,
  getPeopleInHome,
  hasOtherProperties,
} from '../../tempHomeData';
import { HomeCreation } from './HomeCreation';
import { type OnboardingHomeMode, OnboardingHomeModes } from './modes';
import { isInSweden, knownParts } from './newAddress';
import { stepLog } from './stepLog';
import { useAddress } from './useAddress';
import { useHomeFromElsewhere } from './useHomeFromElsewhere';
import { usePicture } from './usePicture';
import { usePropertySearch } from './usePropertySearch';
import { useSteps } from './useSteps';

const { INTRO, AUTO, MANUAL, TRULY_MANUAL, SUCCESS, TICKER, APARTMENT, ASK_PROPERTY, SET_IMAGE } =
  OnboardingHomeModes;

/** The order of the steps, what passes between them, and every request that they send. */
export function useHomeSteps({ navigation, route }: ScreenProps<'OnboardingHome'>) {
  const { isFirstHome = true } = route.params ?? {};
  const isMounted = useIsMounted();
  // Fixed for the life of the screen. `HomeCreation` compares the new home with the one it sent
  // before, and a fresh time at each try would make it another home with another request id.
  const [timeScreenOpened] = useState(Date.now);
  const log = useMemo(() => stepLog(isFirstHome), [isFirstHome]);
  useEffect(() => log.opened(), [log]);

  const steps = useSteps();
  const { mode, getMode, setMode, during } = steps;
  const address = useAddress(steps, log);

  const [creation, setCreation] = useState(() => new HomeCreation());
  const [createdTitle, setCreatedTitle] = useState<string>();
  /** The question at which the home turned out not to be made. */
  const [nextQuestion, setNextQuestion] = useState<OnboardingHomeMode>(TICKER);
  const [showSkipHomeModal, setShowSkipHomeModal] = useState(false);
  const [skipped, skip] = usePending();
  useHomeFromElsewhere(mode === INTRO && !skipped);

  const openMain = (home: ImmutableHome, more?: { home: ImmutableHome; openHomeSettings: boolean }) => {
    // The home may be ready after the screen has gone. Navigating then would reset whatever is
    // shown by that time.
    if (!isMounted.current) return;
    const params = { id: home.get('id'), title: home.get('title'), isFirstHome, showWelcome: true, ...more };
    navigation.dispatch(RouteActions.reset({ name: RouteNames.MAIN, params }));
    dispatch(createHome.reset());
  };

  const picture = usePicture({
    steps,
    log,
    creation,
    googleImageUrl: address.googleImageUrl,
    onFinish: (home) => {
      // A value that does not come from the remote source, such as a default, does not open the
      // settings.
      const { value, source } = getRemoteFlag('home_settings_on_start');
      openMain(home, { home, openHomeSettings: value && source === 'remote' });
    },
  });

  // Undoes the confirmed address. The old creation must be given up before it is replaced, which
  // takes its request out of the outbox and drops its stored answers. `picture.forget` keeps a
  // picture that was waiting for the old home from bringing its overlay back.
  const openPreviousMode = during([SUCCESS], () => {
    creation.giveUp();
    setCreation(new HomeCreation());
    setNextQuestion(TICKER);
    picture.forget();
    address.openPreviousMode();
  });

  /** In a browser Back would leave the app. It leads to the step before, until the home is being made. */
  const goBack = () => {
    // False means that Back was not handled here.
    if (mode === INTRO || !navigation.isFocused()) return false;
    if (mode === SUCCESS) openPreviousMode();
    else address.showIntro();
    // Also true in the later steps. In TICKER, for example, `showIntro` does nothing because of
    // its own guard, so Back is swallowed and the step stays.
    return true;
  };
  useBackButton(goBack, { enabled: isWeb });
  useAskBeforeClosing(mode !== INTRO);

  // May run before the home exists: `saveProperties` merges the answers with earlier ones and
  // waits for the id itself.
  const saveAnswers = (selection: string[]) =>
    void creation.saveProperties({
      type: getHomeType(selection),
      ownershipType: getOwnershipType(selection),
      ownershipTiming: getOwnershipTiming(selection),
      peopleInHome: getPeopleInHome(selection),
      otherProperties: hasOtherProperties(selection),
    });

  // Saves the answers and returns the next step without going there. In Sweden ['house'] gives
  // ASK_PROPERTY and ['apartment'] gives APARTMENT; with both, the house wins. Elsewhere, or with
  // an unknown country, it is SET_IMAGE.
  const answerQuestions = (selection: string[]) => {
    log.questionsAnswered(selection);
    saveAnswers(selection);
    if (!isInSweden(address.address)) return SET_IMAGE;
    if (selection.includes('house')) return ASK_PROPERTY;
    return selection.includes('apartment') ? APARTMENT : SET_IMAGE;
  };

  // The order of keys matters: `openPreviousMode` further down replaces the one spread from
  // `address`, which changes the step but leaves the creation as it was.
  return {
    ...address,
    ...picture,
    ...usePropertySearch({ steps, log, creation, address: address.address }),
    mode,
    homeTitle: createdTitle ?? address.address.title,
    showSkipHomeModal,
    skipped,

    /** While the home is being made, the page cannot be left. */
    toggleSkipHomeModal: () => setShowSkipHomeModal((isShown) => !isShown && !skipped),

    handleSkip: during([INTRO, AUTO, MANUAL, TRULY_MANUAL], () =>
      skip(async () => {
        setShowSkipHomeModal(false);
        log.addressSkipped();
        const home = await creation.create({ title: t('onboardingHome.defaultHomeTitle'), timeScreenOpened });
        if (home) return openMain(home);
        // Whoever leaves now wants no home. Trying again makes the same one.
        creation.giveUp();
      }),
    ),

    /** The questions come at once, while the home is being made. */
    handleSuccess: during([SUCCESS], async () => {
      log.addressConfirmed();
      // Set before the first await, so a second quick press no longer finds SUCCESS and is
      // ignored.
      setMode(nextQuestion);
      picture.resume();
      // The default title comes first and is overwritten by a known one. `knownParts` drops empty
      // values, which would otherwise overwrite it as well.
      const newHome = { title: t('onboardingHome.defaultHomeTitle'), ...knownParts(address.address) };
      const home = await creation.create({ ...newHome, timeScreenOpened });
      if (home) return setCreatedTitle(home.get('title'));
      // Must be read before SUCCESS is set again. `mode` would not do, as it still holds the step
      // from the render in which this handler was made.
      setNextQuestion(getMode());
      picture.interrupt();
      setMode(SUCCESS);
    }),

    openPreviousMode,

    saveAnswers: during([TICKER], saveAnswers),
    handleTicker: during([TICKER], (selection: string[]) => setMode(answerQuestions(selection))),
    handleTickerWhyAskPress: log.whyAsked,

    handleApartmentPress: during([APARTMENT], (apartmentNumber?: string) => {
      setMode(SET_IMAGE);
      // Without a number nothing is sent, and the step moves on all the same.
      if (apartmentNumber) void creation.saveProperties({ apartmentNumber });
      log.apartmentAnswered(Boolean(apartmentNumber));
    }),
  };
}
