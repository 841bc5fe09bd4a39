/** A file to be sent: where it lies, and what it is called and holds, as far as the caller knows. */
export type FormFile = { uri: string; type?: string; name?: string };

/** The phone reads the file itself while it sends the form. */
export const appendFile = async (form: FormData, field: string, file: FormFile): Promise<void> => {
  const name = file.name || file.uri.split('/').pop();
  form.append(field, { ...file, name } as unknown as Blob);
};
