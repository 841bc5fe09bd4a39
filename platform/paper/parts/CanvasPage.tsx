'use dom';

import type { DOMProps } from 'expo/dom';
import { useEffect } from 'react';
import * as detector from 'scanic';
import { JPEG } from '../../parts/fileNames';
import type { Colors } from '../colors';
import type { Outline } from '../outline';
import { cutOut, findOutline, recolor } from './canvasWork';
import { QUALITY } from './settings';

/** `picture` is a `data:` address. */
export type Job = { picture: string } & (
  | { kind: 'findOutline' }
  | { kind: 'cutOut'; outline: Outline }
  | { kind: 'recolor'; colors: Colors }
);
export type Drawing = { base64: string; width: number; height: number };
export type Answer = { result: Outline | Drawing | null } | { error: string };

type Props = {
  job?: Job & { id: number };
  onAnswer: (id: number, answer: Answer) => void;
  dom: DOMProps;
};

/** Not `toBlob`: that waits for the idle time between frames, which a view that draws nothing may never get. */
function encode(canvas: HTMLCanvasElement, qualityPercent: number): Drawing {
  const base64 = canvas.toDataURL(JPEG, qualityPercent / 100).split(',')[1];
  if (!base64) throw new Error('The picture is too large for this phone');
  return { base64, width: canvas.width, height: canvas.height };
}

async function work(job: Job) {
  switch (job.kind) {
    case 'findOutline':
      return findOutline(job.picture, detector);
    case 'cutOut':
      return encode(await cutOut(job.picture, job.outline, detector), QUALITY.straightened);
    case 'recolor':
      return encode(await recolor(job.picture, job.colors), QUALITY.colored);
  }
}

/** The bundler makes a web page of this file. Its props, and what it gives to `onAnswer`, travel as JSON. */
export default function CanvasPage({ job, onAnswer }: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same job can arrive twice, each time as new objects
  useEffect(() => {
    if (!job) return;
    work(job).then(
      (result) => onAnswer(job.id, { result }),
      (error) => onAnswer(job.id, { error: error?.message ?? String(error) }),
    );
  }, [job?.id]);
  return null;
}
