/** Stands in for `expo-image-picker` and `expo-document-picker`: each dialog is cancelled, unless a test gives it an answer. */
const cancelled = () => jest.fn(async () => ({ canceled: true, assets: null }));

export const launchImageLibraryAsync = cancelled();
export const launchCameraAsync = cancelled();
export const getDocumentAsync = cancelled();
