import { readdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { type DocumentNode, print } from 'graphql';

// The documents that the app sends, read from its own files named `documents.ts`. Each is known by the name under which
// the app exports it, since the names of the operations repeat.

const ROOT = fileURLToPath(new URL('../../', import.meta.url));
const { exclude }: { exclude: string[] } = JSON.parse(readFileSync(`${ROOT}tsconfig.json`, 'utf8'));

/** The app's files, which are those that its own `tsconfig.json` covers. */
function appFiles(folder = ''): string[] {
  return readdirSync(ROOT + folder, { withFileTypes: true }).flatMap((entry) => {
    const path = folder + entry.name;
    if (entry.name.startsWith('.') || exclude.includes(path)) return [];
    return entry.isDirectory() ? appFiles(`${path}/`) : path;
  });
}

/** Of the app's files, those that a pattern names and that hold documents. */
export const filesWithDocuments = (pattern: RegExp) =>
  appFiles().filter((file) => pattern.test(file) && readFileSync(ROOT + file).includes('gql`'));

const documents = new Map<string, DocumentNode>();
const require = createRequire(import.meta.url); // much quicker here than `import()`
for (const file of filesWithDocuments(/\/documents\.ts$/)) {
  for (const [name, value] of Object.entries<Partial<DocumentNode>>(require(ROOT + file))) {
    if (value.kind !== 'Document') continue;
    if (documents.has(name)) throw new Error(`${file}: the app has another document with the name ${name}.`);
    documents.set(name, value as DocumentNode);
  }
}

export const names = [...documents.keys()];

/** The text of a document: `anna.call(document('CreateCrow'), { ... })`. */
export function document(name: string): string {
  const found = documents.get(name);
  if (!found) throw new Error(`The app has no document with the name ${name}.`);
  return found.definitions.map(print).join('\n\n');
}
