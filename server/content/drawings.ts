import type { Services } from '../context.ts';

export interface Drawing {
  placeholderImage: string;
  placeholderImageSvg: string;
  backgroundColor: string;
}

/** The drawing of a folder or suggestion without a cover, chosen by its title. */
export function drawing(_title: string | null, { publicUrl }: Pick<Services, 'publicUrl'>): Drawing {
  const address = `${publicUrl()}/drawings/folder.svg`;
  return { placeholderImage: address, placeholderImageSvg: address, backgroundColor: '#E6F1F0' };
}
