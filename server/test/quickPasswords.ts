import { COST } from '../accounts/parts/passwords.ts';

// Tests and stories sign in all the time, and would spend most of it on hashes that nobody attacks. `signIn.test.ts`
// does without this.
Object.assign(COST, { N: 2, p: 1 });
