import { registerRootComponent } from 'expo';
// First: some components take their language when they are loaded.
import './address';
import { Gallery } from './Gallery';

registerRootComponent(Gallery);
