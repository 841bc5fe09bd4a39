/** Writes the policy pages of Web.bundle from the policies in core/i18n/privacy: `npx tsx tools/legal/write.ts`. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { policyPages } from './policyPages';

for (const [name, html] of Object.entries(policyPages)) {
  writeFileSync(join(__dirname, '../../Web.bundle', name), html);
}
