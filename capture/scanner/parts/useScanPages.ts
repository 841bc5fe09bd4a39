/*
 * Keeps the pages of a scan in state, along with the mode the scanner is in and the colours for
 * the next page. `addMore` and `retake` set the place for the next picture before the camera
 * shows, and `takePicture` then adds or replaces accordingly. Pages are found by their `uri`.
 */
import { useState } from 'react';
import type { LocalImage } from '@/platform/pictures/localFile';
import type { ColorPreset } from './presets';
import { type ScanPage, turned } from './scanPage';

/** The pages of one scan, and whether the person is taking pictures or looking them through. */
export function useScanPages(firstPreset: ColorPreset) {
  const [pages, setPages] = useState<ScanPage[]>([]);
  const [isScanning, setScanning] = useState(true);
  /** The place of the page that is taken anew, or was; -1 while pages are added. */
  const [retaken, setRetaken] = useState(-1);
  const [currentPreset, setCurrentPreset] = useState(firstPreset);

  // Works on the newest state, so two turns before a redraw add up to 180.
  const change = (uri: string, edit: (page: ScanPage) => ScanPage) =>
    setPages((all) => all.map((page) => (page.uri === uri ? edit(page) : page)));

  function scanInto(index: number) {
    setRetaken(index);
    setScanning(true);
  }

  return {
    pages,
    isScanning,
    retaken,
    takePicture(file: LocalImage) {
      // A retaken page keeps its colours but loses its turn. At -1 there is no page, so the
      // colours chosen last apply.
      const preset = pages[retaken]?.preset ?? currentPreset;
      const page: ScanPage = { ...file, preset, rotation: 0 };
      setPages(pages[retaken] ? pages.map((old, at) => (at === retaken ? page : old)) : [...pages, page]);
      setScanning(false);
    },
    review: () => setScanning(false),
    addMore: () => scanInto(-1),
    retake: (uri: string) => scanInto(pages.findIndex((page) => page.uri === uri)),
    rotate: (uri: string) => change(uri, turned),
    recolor(uri: string, preset: ColorPreset) {
      change(uri, (page) => ({ ...page, preset }));
      setCurrentPreset(preset);
    },
    remove(uri: string) {
      const left = pages.filter((page) => page.uri !== uri);
      setPages(left);
      if (!left.length) scanInto(-1);
    },
  };
}
