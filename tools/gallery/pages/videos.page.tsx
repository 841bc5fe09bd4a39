/*
 * Opens the video recorder or the sheet for choosing a video source, and shows what the recorder
 * handed back. Both are mounted all the time and appear through their visible flags, which this
 * page must lower again when they ask to close.
 */
import { useState } from 'react';
import { VideoCaptureModal } from '@/capture/video/VideoCaptureModal';
import { VideoSourcePicker } from '@/capture/video/VideoSourcePicker';
import type { PickedVideo } from '@/data/cards/actions';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Adding videos';

const SHEETS = ['Sheet of a folder', 'Sheet of the inbox'] as const;

export default function VideosPage() {
  const [isRecorderOpen, setRecorderOpen] = useState(false);
  // Undefined means that no sheet is open. Both names open the same picker, and only the folder
  // one turns on its link options.
  const [sheet, setSheet] = useState<(typeof SHEETS)[number]>();
  const { tell, result } = useResult();

  // Runs with a video or without one, and the latter is reported as the word nothing.
  const close = (video?: PickedVideo) => {
    setRecorderOpen(false);
    tell('close')(video ?? 'nothing');
  };
  return (
    <Page>
      <Section title="Ways" row>
        <SelectorButton title="Recorder" onPress={() => setRecorderOpen(true)} />
        {SHEETS.map((name) => (
          <SelectorButton key={name} title={name} onPress={() => setSheet(name)} />
        ))}
      </Section>
      {result}
      <VideoCaptureModal visible={isRecorderOpen} close={close} />
      <VideoSourcePicker
        homeId="home"
        visible={Boolean(sheet)}
        hasLinkOptions={sheet === 'Sheet of a folder'}
        toggleVideoSource={() => setSheet(undefined)}
      />
    </Page>
  );
}
