/*
 * Tries the pickers for photos, camera, documents and video, and then the picture edits. The
 * buttons are made by useFileResult, which also supplies the files and the result shown below
 * them. Once there is a first file, a second row of buttons appears that edits it.
 */
import { editImage, type ImageEdit } from '@/platform/pictures/images';
import { getRecentPhotos } from '@/platform/pictures/photos';
import { pickFiles, pickPhotoFromCamera, pickPhotos, pickVideo } from '@/platform/pictures/pickers';
import { Page, Section } from '../Page';
import { useFileResult } from '../useFileResult';

export const title = 'Files and pictures';

/**
 * The keys become button titles. Quality is added at the press, so Crop asks for 400 by 200 from x
 * 100, y 50, at 80 percent.
 */
const EDITS: Record<string, Partial<ImageEdit>> = {
  Shrink: { fit: { width: 300, height: 300 } },
  Crop: { crop: { x: 100, y: 50, width: 400, height: 200 } },
  Rotate: { rotate: 90 },
};

export default function FilePickers() {
  const { button, result, files } = useFileResult();
  // Undefined while there are no files, which hides the edit section.
  const [first] = files;

  return (
    <Page>
      <Section title="Pickers" row>
        {button('One photo', () => pickPhotos(1))}
        {button('Three photos', () => pickPhotos(3))}
        {button('Camera app', pickPhotoFromCamera)}
        {button('Documents', () => pickFiles({ kinds: ['pdf', 'image'], multiple: true }))}
        {button('Video', () => pickVideo('library'))}
        {button('Newest photos', () => getRecentPhotos(3))}
      </Section>
      {first && (
        <Section title="Edit the first" row>
          {Object.entries(EDITS).map(([name, edit]) =>
            button(name, () => editImage(first, { ...edit, qualityPercent: 80 })),
          )}
        </Section>
      )}
      {result}
    </Page>
  );
}
