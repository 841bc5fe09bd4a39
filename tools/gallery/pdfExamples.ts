const A4 = { width: 595, height: 842 };
const SMALL_PRINT = 'Clean the filter every third month, and have the pump looked over before the winter.';
const FONTS = '<< /Font << /F1 << /Type /Font /Subtype /Type1 /BaseFont /Helvetica >> >> >>';
/** No password fits this key. */
const KEY = `<${'ab'.repeat(32)}>`;
const LOCK = `/ID [${KEY} ${KEY}] /Encrypt << /Filter /Standard /V 1 /R 2 /P -4 /O ${KEY} /U ${KEY} >>`;

/** The objects are numbered from 1, and the first is the catalogue. */
function writePdf(objects: string[], trailer: string) {
  let body = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  for (const [index, object] of objects.entries()) {
    table += `${String(body.length).padStart(10, '0')} 00000 n \n`;
    body += `${index + 1} 0 obj\n${object}\nendobj\n`;
  }
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R ${trailer} >>\nstartxref\n${body.length}\n%%EOF`;
  return body + table + end;
}

/** Two objects follow the catalogue and the list of pages for each chapter: its page, and that page's text. */
const pageObject = (chapter: number) => 2 * chapter + 1;

/** Every tenth lies on its side. */
function chapterObjects(chapter: number) {
  const { width, height } = chapter % 10 === 5 ? { width: A4.height, height: A4.width } : A4;
  const lines = `(${SMALL_PRINT}) ' `.repeat(Math.floor(height / 30) - 5);
  const text = `BT /F1 40 Tf 60 ${height - 100} Td (Chapter ${chapter}) Tj /F1 7 Tf 30 TL ${lines}ET`;
  return [
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Contents ${pageObject(chapter) + 1} 0 R >>`,
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
  ];
}

function manual(pageCount: number, trailer = '') {
  const chapters = Array.from({ length: pageCount }, (_, index) => index + 1);
  const pages = chapters.map((chapter) => `${pageObject(chapter)} 0 R`).join(' ');
  const list = `<< /Type /Pages /Count ${pageCount} /Kids [${pages}] /Resources ${FONTS} >>`;
  return writePdf(['<< /Type /Catalog /Pages 2 0 R >>', list, ...chapters.flatMap(chapterObjects)], trailer);
}

const addressOf = (content: string) => URL.createObjectURL(new Blob([content], { type: 'application/pdf' }));

/** Each gives the address of a document. */
export const pdfExamples = {
  '100 pages': () => addressOf(manual(100)),
  Locked: () => addressOf(manual(1, LOCK)),
  Broken: () => addressOf('%PDF-1.7 and nothing more'),
  Missing: () => '/files/none/manual.pdf',
};
