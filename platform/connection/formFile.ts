/** A file to be sent: where it lies, and what it is called and holds, as far as the caller knows. */
export type FormFile = { uri: string; type?: string; name?: string };

/** The phone reads the file itself while it sends the form. It refuses one that has no type. */
export const appendFile = async (form: FormData, field: string, file: FormFile): Promise<void> => {
  const name = file.name || file.uri.split('/').pop();
  const type = file.type || 'application/octet-stream';
  form.append(field, { uri: file.uri, type, name } as unknown as Blob);
};
