/** Not everything that is thrown is an error: the request layer also fails with no value at all. */
export const failureText = (failure: unknown): string =>
  String((typeof failure === 'object' ? (failure as Error | null)?.message : failure) ?? '');
