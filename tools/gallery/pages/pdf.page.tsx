import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { PdfViewer } from '@/ui/media/PdfViewer';
import { Padding } from '@/ui/tokens';
import { pdfExamples } from '../pdfExamples';
import { useResult } from '../useResult';

export const title = 'PDF';

export default function PdfPage() {
  const [url, setUrl] = useState<string>();
  const { tell, result } = useResult();
  return (
    <>
      <View style={styles.choices}>
        {Object.entries(pdfExamples).map(([name, make]) => (
          <SelectorButton key={name} title={name} onPress={() => setUrl(make())} />
        ))}
      </View>
      {result}
      {url && (
        <PdfViewer
          url={url}
          pages={undefined}
          onProgress={tell('progress')}
          onLoadEnd={tell('load end')}
          onPageChange={tell('page')}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: Padding.SMALL, margin: Padding.SMALL, marginBottom: 0 },
});
