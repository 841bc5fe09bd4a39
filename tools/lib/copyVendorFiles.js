const { join } = require('node:path');
const { copyFiles, filesIn } = require('./copyFiles');

const PACKAGES = join(__dirname, '..', '..', 'node_modules');
const PDF = join(PACKAGES, 'pdfjs-dist');

/** What packages load while they run, by its folder below `/vendor/`. The home server serves it, not the internet. */
const vendorFiles = () => ({
  barcode: [join(PACKAGES, 'zxing-wasm/dist/reader/zxing_reader.wasm')],
  'pdf/scripts': ['pdf.min.mjs', 'pdf.worker.min.mjs'].map((name) => join(PDF, 'legacy/build', name)),
  'pdf/cmaps': filesIn(join(PDF, 'cmaps')),
  'pdf/wasm': filesIn(join(PDF, 'wasm')),
  'pdf/standard_fonts': filesIn(join(PDF, 'standard_fonts')),
});

function copyVendorFiles(parent) {
  for (const [folder, files] of Object.entries(vendorFiles()))
    copyFiles(files, join(parent, 'vendor', folder));
}

module.exports = { copyVendorFiles };
