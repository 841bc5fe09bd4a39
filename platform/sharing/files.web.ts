/** Long enough for the browser to have read the file. */
const KEPT_FOR = 60_000;

export const downloadFile = async (url: string, _extension: string): Promise<string> => {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`The file could not be fetched: ${answer.status}`);
  const address = URL.createObjectURL(await answer.blob());
  setTimeout(() => URL.revokeObjectURL(address), KEPT_FOR);
  return address;
};

/** A browser hands over files themselves, never such addresses. */
export const copyContentToFile = async (contentUri: string, _extension: string): Promise<string> =>
  contentUri;
