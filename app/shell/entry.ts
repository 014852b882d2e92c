import '../platform/gestures';

import type { ComponentType } from 'react';

import { logError } from '../platform/log';
import { registerApp } from '../platform/registration';
import { App } from './App';
import { BrokenBuild } from './BrokenBuild';

/** The app's code is evaluated here: a build with unknown codes fails now, and says so on its page. */
function loadApp(): ComponentType {
  try {
    return App;
  } catch (error) {
    logError('The app could not be loaded', error);
    return BrokenBuild;
  }
}

registerApp('Kalyra', loadApp());
