// Node.js and Chromium have these and the phone's engine has not: code that uses them must fail here, not there.
const INTL_ON_THE_PHONE = ['Collator', 'DateTimeFormat', 'NumberFormat'];
const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));

delete Array.prototype.toSorted;
delete Map.groupBy;
delete globalThis.WebAssembly;
delete globalThis.Iterator;
for (const helper of Object.getOwnPropertyNames(iterators)) delete iterators[helper];
for (const name of Object.getOwnPropertyNames(Intl)) if (!INTL_ON_THE_PHONE.includes(name)) delete Intl[name];
