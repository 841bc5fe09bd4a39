import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { Frame } from '@/ui/layers/Frame';
import { LayerHost } from '@/ui/layers/LayerHost';

registerRootComponent(() => (
  <Frame>
    <LayerHost>
      <Text>Gallery</Text>
    </LayerHost>
  </Frame>
));
