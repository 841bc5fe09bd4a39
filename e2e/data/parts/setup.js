// The unit tests' stand-ins for these reach no server. Node's own lie outside the tests' sandbox.
const outside = require('node:vm').runInThisContext('globalThis');
for (const name of ['fetch', 'FormData', 'Blob', 'Response', 'AbortController'])
  Object.defineProperty(globalThis, name, { value: outside[name], configurable: true, writable: true });

// Each phone loads the modules anew, and this one would put the stand-ins back.
jest.mock('expo/src/winter', () => ({}));
