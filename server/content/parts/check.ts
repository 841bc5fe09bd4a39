/** Answers what is wrong with a value, in words that lead to the place, or nothing. */
export type Test = (value: unknown, at: string) => string | undefined;

const firstProblem = (problems: Iterable<string | undefined>) => {
  for (const problem of problems) if (problem) return problem;
  return undefined;
};

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** An entry is called by its name where it has one: "Fridge" says more than number 23. */
const nameOf = (entry: unknown, index: number) =>
  isRecord(entry) && typeof (entry.en ?? entry.key) === 'string'
    ? `"${entry.en ?? entry.key}"`
    : `number ${index + 1}`;

export const text: Test = (value, at) =>
  typeof value === 'string' && value.trim() !== '' ? undefined : `${at} must be a text`;

export const flag: Test = (value, at) =>
  typeof value === 'boolean' ? undefined : `${at} must be true or false`;

export const textOrFlag: Test = (value, at) =>
  text(value, at) && flag(value, at) ? `${at} has no value` : undefined;

export const optional =
  (test: Test): Test =>
  (value, at) =>
    value === undefined ? undefined : test(value, at);

export const oneOf =
  (names: { has(name: string): boolean }, file: string): Test =>
  (value, at) =>
    typeof value === 'string' && names.has(value)
      ? undefined
      : `${at} is ${JSON.stringify(value)}, which ${file} does not have`;

export const list =
  (test: Test): Test =>
  (value, at) =>
    Array.isArray(value)
      ? firstProblem(value.map((entry, index) => test(entry, `${at}, ${nameOf(entry, index)}`)))
      : `${at} must be a list`;

export const table =
  (test: Test): Test =>
  (value, at) =>
    isRecord(value)
      ? firstProblem(Object.entries(value).map(([key, entry]) => test(entry, `${at}, "${key}"`)))
      : `${at} must be a table`;

/** Exactly these fields: a misspelt one is told, not ignored. */
export const record =
  (fields: Record<string, Test>): Test =>
  (value, at) =>
    isRecord(value)
      ? firstProblem([
          ...Object.keys(value).map((key) =>
            key in fields ? undefined : `${at}: there is no field "${key}"`,
          ),
          ...Object.entries(fields).map(([key, test]) => test(value[key], `${at}: "${key}"`)),
        ])
      : `${at} must be a record`;
