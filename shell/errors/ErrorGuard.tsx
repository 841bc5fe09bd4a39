import { Component, type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { showPlainAlertWithAction } from '@/core/alerts/alerts';
import { hasSupport, openContactSupportComposer } from '@/core/alerts/support';
import { isWeb } from '@/core/config';
import { appErrorViewTypes, logAppErrorEvent } from '@/core/errors/appError';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { appError } from '@/core/session/actions';
import { getAppError, isAuthenticated } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { restartApp } from '@/platform/lifecycle/restart';
import { AppErrorOverlay } from './AppErrorOverlay';

const { ALERT, OVERLAY } = appErrorViewTypes;
const FADE_DURATION = 200;
const RESTART_DELAY = 500;

type TreeProps = { children: ReactNode; covered: boolean; onFailure: (error: unknown) => void };

/**
 * The guarded tree. Once drawing it has failed, nothing is drawn until the overlay that says so has gone: drawing it
 * again at once would fail again, without end.
 */
class GuardedTree extends Component<TreeProps, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  componentDidCatch(error: unknown) {
    this.props.onFailure(error);
  }

  componentDidUpdate(previous: TreeProps) {
    if (this.state.failed && previous.covered && !this.props.covered) this.setState({ failed: false });
  }

  render() {
    return this.state.failed ? null : this.props.children;
  }
}

function FadeIn({ children }: { children: ReactNode }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const options = { toValue: 1, duration: FADE_DURATION, easing: Easing.linear, useNativeDriver: !isWeb };
    Animated.timing(opacity, options).start();
  }, [opacity]);
  return <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>{children}</Animated.View>;
}

/** Shows the app error that the store holds, and turns a failure to draw the screens into one. */
export function ErrorGuard({ children }: { children: ReactNode }) {
  const { viewType, message, alertTitle } = useSelector(getAppError) ?? {};
  // A sign-out takes an open alert away, and the one that tells of the sign-out must still open.
  const isSignedIn = useSelector(isAuthenticated);
  const covered = viewType === OVERLAY;

  const handleUIError = (error: unknown) => {
    logAppErrorEvent(OVERLAY);
    logError(ERRORS.REACT.UI_EXCEPTION, error, { report: true });
    dispatch(appError.set({ viewType: OVERLAY, isCritical: false }));
  };

  /** The error may have been replaced since its alert opened: what counts is the one that is cleared. */
  const clear = () => {
    const isCritical = Boolean(getAppError(getState())?.isCritical);
    dispatch(appError.clear());
    if (isCritical) setTimeout(restartApp, RESTART_DELAY);
    return { isCritical };
  };
  const handleContact = () => {
    if (!clear().isCritical) openContactSupportComposer();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a further error opens no second alert over the first
  useEffect(() => {
    if (viewType !== ALERT) return;
    showPlainAlertWithAction({
      title: alertTitle || t('appError.unexpectedCaption'),
      message: message || t('appError.unexpectedDescription'),
      onAccept: clear,
    });
  }, [viewType, isSignedIn]);

  return (
    <>
      <GuardedTree covered={covered} onFailure={handleUIError}>
        {children}
      </GuardedTree>
      {covered && (
        <FadeIn>
          <AppErrorOverlay
            message={message}
            submitAction={clear}
            alterAction={hasSupport() ? handleContact : undefined}
          />
        </FadeIn>
      )}
    </>
  );
}

export const withAppErrorGuard = <Props extends object>(Wrapped: ComponentType<Props>) =>
  function WithAppErrorGuard(props: Props) {
    return (
      <ErrorGuard>
        <Wrapped {...props} />
      </ErrorGuard>
    );
  };
