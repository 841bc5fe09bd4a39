import { reloadAppAsync } from 'expo';

/** Starts the app's script and state afresh; in the browser the page is loaded again. */
export const restartApp = () => {
  void reloadAppAsync();
};
