import { Asset } from 'expo-asset';
import { useState } from 'react';
import { View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Player } from '@/ui/media/Player';
import { Page, Section } from '../Page';

export const title = 'Player';

const WIDTH = 351;

const onThisServer = (path: string) => new URL(path, location.href).href;

const SOURCES = {
  'A film': () => onThisServer(Asset.fromModule(require('@/src/videos/BokehLights.mp4')).uri),
  'No film': () => onThisServer('/'),
  'The video site': () => 'https://youtu.be/aqz-KE-bpKQ',
};

export default function PlayerPage() {
  const [url, setUrl] = useState<string>();
  return (
    <Page>
      <Section title="Source" row>
        {Object.entries(SOURCES).map(([name, make]) => (
          <SelectorButton key={name} title={name} onPress={() => setUrl(make())} />
        ))}
      </Section>
      <View style={{ alignItems: 'center' }}>{url && <Player url={url} width={WIDTH} />}</View>
    </Page>
  );
}
