import { useState } from 'react';
import { ShareAndroid } from '@/capture/share/ShareAndroid';
import { ShareBridge } from '@/capture/share/shareBridge';
import { ShareTypeHelper } from '@/capture/share/shareTypes';
import type { SharedItem } from '@/platform/sharing/sharedItems';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Page, Section } from '../Page';

export const title = 'Shared by another app';

/**
 * The bundled image's address is used where `require` gives an object with a `uri`; otherwise the
 * name takes its place.
 */
const picture = (name: string) => ({
  uri: require('@/src/images/vorla/defaultHome.png').uri ?? name,
  name,
  mime: 'image/png',
});

/**
 * The keys double as the button titles.
 */
const THINGS: Record<string, SharedItem[]> = {
  'A link': [{ text: 'https://example.com/boiler' }],
  'A text': [{ text: 'The alarm code changes in May.\nTell the neighbours.' }],
  'One photo': [picture('a.png')],
  'Three photos': ['a.png', 'b.png', 'c.png'].map(picture),
  'A document': [{ uri: 'blob:boiler', name: 'boiler.pdf', mime: 'application/pdf' }],
};

/** The sheet as the phone shows it over another app, with a choice in place of what that app shares. */
export default function ShareTarget() {
  const [bridge, setBridge] = useState<typeof ShareBridge | null>(null);
  // The spread comes first, so the three functions after it win and the rest of the bridge stays
  // as it is.
  const share = (shareData: SharedItem[]) =>
    setBridge({
      ...ShareBridge,
      // The type comes from the first item alone: 'Three photos' is classed by a.png.
      getSharingData: async () => ({ shareData, shareType: ShareTypeHelper.getPionType(shareData[0]) }),
      clearFileAndroid: () => {},
      closeShareExtension: async () => setBridge(null),
    });

  if (bridge) return <ShareAndroid bridge={bridge} />;
  return (
    <Page>
      <Section title="Share with the app">
        {Object.entries(THINGS).map(([name, items]) => (
          <SelectorButton key={name} size="large" title={name} onPress={() => share(items)} />
        ))}
      </Section>
    </Page>
  );
}
