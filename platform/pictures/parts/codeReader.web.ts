const PAUSE = 200;

/** Left alone, the package fetches its decoder from the internet. The build copies it to the home server. */
const OWN_DECODER = { locateFile: (name: string) => `/vendor/barcode/${name}` };

/** Looks for QR codes in a running video until the function it gives is called, or the decoder fails. */
export function readCodes(video: HTMLVideoElement, onCode: (text: string) => void, onFailure: () => void) {
  let isReading = true;

  async function read() {
    const library = await import('barcode-detector/ponyfill').catch(() => null);
    if (!isReading) return;
    if (!library) return onFailure();
    library.prepareZXingModule({ overrides: OWN_DECODER });
    const detector = new library.BarcodeDetector({ formats: ['qr_code'] });
    while (isReading) {
      const codes = await detector.detect(video).catch(() => null);
      if (!isReading) return;
      if (!codes) {
        library.purgeZXingModule(); // or a failed download would be remembered until the page is loaded again
        return onFailure();
      }
      if (codes[0]) onCode(codes[0].rawValue);
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
  }

  read();
  return () => {
    isReading = false;
  };
}
