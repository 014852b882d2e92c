/** A layer over the whole window, for the root of the app. */
export { ScreenLayer as AppLayer } from './ScreenLayer';
