import { lineSign } from '@/ui/icons/drawings/Drawing';

/** What begins the line of each kind of item on a sheet. */
export const KIND_SIGNS = {
  note: lineSign('note'),
  photo: lineSign('photo'),
  pdf: lineSign('document'),
  receipt: lineSign('receipt'),
  typePlate: lineSign('typePlate'),
  brand: lineSign('brand'),
  url: lineSign('link'),
  youtube: lineSign('video'),
  timeline: lineSign('event'),
};
