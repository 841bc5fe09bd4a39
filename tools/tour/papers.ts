/*
 * Lays out headings, paragraphs and an optional picture as a small PDF in memory. `y` is the pen:
 * it starts near the top and sinks after each piece, as PDF coordinates count from the bottom. No
 * new page is begun when the text gets too long, so each page's text has to fit.
 */
import { PDFDocument, rgb, StandardFonts } from 'pdf-lib';
import type { SampleFile } from '../../e2e/sampleFiles';

const [WIDTH, HEIGHT] = [420, 595];
const MARGIN = 44;
const INK = rgb(0.16, 0.18, 0.2);

/** Each page is a heading with its paragraphs. The first page also has the picture. */
export async function printPdf(
  pages: readonly (readonly string[])[],
  picture?: SampleFile,
): Promise<SampleFile> {
  const pdf = await PDFDocument.create();
  const [bold, plain] = [
    await pdf.embedFont(StandardFonts.HelveticaBold),
    await pdf.embedFont(StandardFonts.Helvetica),
  ];
  const photo = picture && (await pdf.embedJpg(new Uint8Array(picture.buffer)));
  for (const [number, [heading = '', ...paragraphs]] of pages.entries()) {
    const page = pdf.addPage([WIDTH, HEIGHT]);
    const maxWidth = WIDTH - 2 * MARGIN;
    let y = HEIGHT - 80;
    page.drawText(heading, { x: MARGIN, y, size: 22, font: bold, color: INK, maxWidth });
    page.drawLine({ start: { x: MARGIN, y: y - 14 }, end: { x: WIDTH - MARGIN, y: y - 14 }, color: INK });
    y -= 50;
    if (photo && number === 0) {
      const size = photo.scaleToFit(maxWidth, 260);
      // The image is placed by its lower edge, hence the height is taken off first.
      page.drawImage(photo, { x: MARGIN, y: y - size.height, ...size });
      y -= size.height + 36;
    }
    for (const paragraph of paragraphs) {
      page.drawText(paragraph, { x: MARGIN, y, size: 13, font: plain, color: INK, maxWidth, lineHeight: 19 });
      // Estimates the lines, counting 312 of the 332 points because words break early: a text 700
      // wide takes 3 lines, so 67 down.
      y -= 19 * Math.ceil(plain.widthOfTextAtSize(paragraph, 13) / (maxWidth - 20)) + 10;
    }
    page.drawText(`${number + 1}`, { x: WIDTH / 2, y: 30, size: 10, font: plain, color: INK });
  }
  return { name: 'document.pdf', mimeType: 'application/pdf', buffer: Buffer.from(await pdf.save()) };
}
