import { Asset } from 'expo-asset';
import { useState } from 'react';
import { View } from 'react-native';
import { SelectorButton } from '@/ui/components/SelectorButton';
import { Player } from '@/ui/media/Player';
import { Page, Section } from '../Page';

export const title = 'Player';

const WIDTH = 351;

const onThisServer = (path: string) => new URL(path, location.href).href;

const SOURCES = {
  'A film': () => ({ url: onThisServer(Asset.fromModule(require('@/src/videos/BokehLights.mp4')).uri) }),
  'No film': () => ({ url: onThisServer('/') }),
  'The video site': () => ({ videoId: 'aqz-KE-bpKQ' }),
  'No id': () => ({ videoId: '../../watch' }),
};

export default function PlayerPage() {
  const [source, setSource] = useState<ReturnType<(typeof SOURCES)[keyof typeof SOURCES]>>();
  return (
    <Page>
      <Section title="Source" row>
        {Object.entries(SOURCES).map(([name, make]) => (
          <SelectorButton key={name} title={name} onPress={() => setSource(make())} />
        ))}
      </Section>
      <View style={{ alignItems: 'center' }}>{source && <Player {...source} width={WIDTH} />}</View>
    </Page>
  );
}
