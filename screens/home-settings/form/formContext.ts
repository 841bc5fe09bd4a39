/*
 * Hands the settings form down to its sections, and throws at once where a component is drawn
 * outside the provider.
 */
import { createContext, useContext } from 'react';
import type { HomeSettingsForm } from './types';

export const HomeSettingsFormContext = createContext<HomeSettingsForm | null>(null);

export function useHomeSettingsFormContext(): HomeSettingsForm {
  const form = useContext(HomeSettingsFormContext);
  if (!form) throw new Error('useHomeSettingsFormContext must be used within a HomeSettingsFormContext"');
  return form;
}
