import { useEffect } from 'react';

import { restartApp } from '../platform/restart';
import { splash } from '../platform/splash';
import { FailureScreen } from './FailureScreen';

export function BrokenBuild() {
  useEffect(() => void splash.hide(), []);
  return <FailureScreen onRestart={restartApp} />;
}
