// What the first screen doesn't need: a part of its own in the bundle of a page.
export { UserConnectedNavigator } from './navigation/UserConnectedNavigator';
export { BackgroundServices } from './startup/BackgroundServices';
