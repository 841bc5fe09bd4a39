import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { showAlert } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import { ensureURLProtocol, isURL, openLinkInBrowser } from '@/core/links';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import { assetExists, resetAssetExists } from '@/data/asset/actions';
import { getAssetExists, getAssetFetchError } from '@/data/asset/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { eventTypes, isValidLink, makeGetAssetQuery } from '../assetHelpers';

type Sought = { url: string | null; code: string | null };

type Options = {
  navigation: Pick<ScreenNavigation, 'push'>;
  /** The asset was found, and its screen opens next. */
  onRecognized: () => void;
  onGoBack?: () => void;
};

/** A code that is read again within this time has not left the camera's view. */
const STILL_IN_VIEW = 2000;

/** Looks for the asset of a scanned link or a typed code, and opens it. */
export function useAssetSearch({ navigation, onRecognized, onGoBack }: Options) {
  const [sought, setSought] = useState<Sought | null>(null);
  const [code, setCode] = useState('');
  // The camera may read again before the next drawing, and still does while the scanner fades away.
  const isHandling = useRef(false);
  const lastRead = useRef({ text: '', at: 0 });

  // One that was found after the last scanner had closed.
  useEffect(() => void dispatch(resetAssetExists()), []);

  const search = (next: Sought) => {
    isHandling.current = true;
    setSought(next);
    dispatch(assetExists.fetch(makeGetAssetQuery(next.url, next.code)));
  };
  const resume = () => {
    isHandling.current = false;
    setCode('');
  };

  const hasFailed = useSelector(getAssetFetchError);
  useOnChange(hasFailed, () => {
    if (!hasFailed || !sought) return;
    setSought(null);
    showAlert(t('assetScreen.error.title'), t('assetScreen.error.description'), [
      { text: 'Ok', onPress: resume },
    ]);
  });

  const isFound = useSelector(getAssetExists);
  useOnChange(isFound, () => {
    if (!isFound) return;
    dispatch(resetAssetExists());
    if (!sought) return;
    setSought(null);
    onRecognized();
    navigation.push(RouteNames.ASSET_VIEW, { onGoBack, type: eventTypes.scanned, ...sought });
  });

  /** Other pages are opened as they were read: on many sites the case of a letter matters. */
  const askToOpen = (address: string) => {
    isHandling.current = true;
    const open = () => {
      void openLinkInBrowser(ensureURLProtocol(address));
      resume();
    };
    showAlert(t('assetScreen.externalLinkAlert.title'), t('assetScreen.externalLinkAlert.description'), [
      { text: t('assetScreen.externalLinkAlert.leftBtn'), onPress: open },
      { text: t('assetScreen.externalLinkAlert.rightBtn'), style: 'cancel', onPress: resume },
    ]);
  };

  const handleCode = (text: string) => {
    const before = lastRead.current;
    lastRead.current = { text, at: Date.now() };
    // Answered once, the same question must not come back until the camera has looked elsewhere.
    const isAnswered = text === before.text && lastRead.current.at - before.at < STILL_IN_VIEW;
    if (isAnswered || isHandling.current || !isURL(text)) return;
    const url = text.toLowerCase();
    if (isValidLink(url)) search({ url, code: null });
    else askToOpen(text);
  };

  return {
    isSearching: sought !== null,
    handleCode,
    code,
    setCode,
    // People type a long code as the app shows it, in fours.
    searchTyped: () => {
      if (!isHandling.current) search({ url: null, code: code.replace(/\s/g, '') });
    },
  };
}
