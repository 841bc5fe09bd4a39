/*
 * Fails while a page in Web.bundle differs from `policyPages`, until `write.ts` writes it anew.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { policyPages } from './policyPages';

test.each(Object.entries(policyPages))('%s shows the policy as it is now', (name, html) => {
  expect(readFileSync(join(__dirname, '../../Web.bundle', name), 'utf8')).toBe(html);
});
