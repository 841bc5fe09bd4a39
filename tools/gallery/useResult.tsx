import { useState } from 'react';
import { Text } from 'react-native';
import { FontStyle, Padding } from '@/ui/tokens';

/** `tell(name)` is a callback for an example; `result` is the line that shows its last call. */
export function useResult() {
  const [told, setTold] = useState('What is handed back shows here.');
  const tell =
    (name: string) =>
    (...given: unknown[]) =>
      setTold(`${name} ${JSON.stringify(given)}`);
  const result = (
    <Text
      testID="result"
      numberOfLines={1}
      style={{ ...FontStyle.TEXT_NORMAL, margin: Padding.MEDIUM, flexShrink: 0 }}
    >
      {told}
    </Text>
  );
  return { tell, result };
}
