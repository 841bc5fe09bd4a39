/** Which records of an answer a fragment on an interface means. Types not named here match by their exact name. */
export const possibleTypes = {
  File: ['ImageFile', 'PDFFile'],
  Pion: [
    'NotePion',
    'BrandPion',
    'PhotoPion',
    'YouTubePion',
    'SerialPion',
    'UrlPion',
    'LocationPion',
    'CardPion',
    'PDFPion',
    'ReceiptPion',
    'TypePlatePion',
    'ARNotePion',
    'TimelinePion',
  ],
};
