import { PDFDocument } from 'pdf-lib';
import sharp, { type Color } from 'sharp';

/** Files for the device's dialog (`chooseFiles`) or straight for the server (`attachFile`). */
export type SampleFile = { name: string; mimeType: string; buffer: Buffer };

/** Of one colour, and half as wide again as it is high. */
export async function makePhoto(background: Color = 'teal', width = 60): Promise<SampleFile> {
  const picture = sharp({ create: { width, height: (width * 2) / 3, channels: 3, background } });
  return { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: await picture.jpeg().toBuffer() };
}

/** The server reads its brand, its model and its serial number. */
export async function makeTypePlate(): Promise<SampleFile> {
  const lines = ['BOSCH', 'Model: SMV46KX', 'Serial No: 123456789'];
  const texts = lines.map((line, place) => `<text x="150" y="${220 + place * 110}">${line}</text>`);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="700" font-family="sans-serif" font-size="56">
    <rect width="1200" height="700" fill="#fff"/>${texts.join('')}</svg>`;
  const buffer = await sharp(Buffer.from(drawing)).png().toBuffer();
  return { name: 'plate.png', mimeType: 'image/png', buffer };
}

/** Each page has its line of text. */
export async function makePdf(pages = ['How to lay a floor']): Promise<SampleFile> {
  const pdf = await PDFDocument.create();
  for (const line of pages) pdf.addPage([420, 595]).drawText(line);
  return { name: 'manual.pdf', mimeType: 'application/pdf', buffer: Buffer.from(await pdf.save()) };
}
