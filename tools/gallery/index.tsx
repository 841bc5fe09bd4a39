import { registerRootComponent } from 'expo';
// First: some components take their language when they are loaded.
import './address';
import { askForFonts } from '@/platform/system/fonts';
import { appFonts, FIRST_FONTS, fontParts } from '@/ui/icons/fonts';
import { Gallery } from './Gallery';

askForFonts(appFonts, fontParts, FIRST_FONTS);
registerRootComponent(Gallery);
