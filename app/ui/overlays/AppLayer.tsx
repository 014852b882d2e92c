/** Covers the whole window, for what the root of the app shows. */
export { ScreenLayer as AppLayer } from './ScreenLayer';
