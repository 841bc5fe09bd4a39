import { View } from 'react-native';

/** A page gets its touches from the browser, so the gesture kit stays out of the script that every start loads. */
export const GestureRoot = View;
