import '@/platform/gestures';

import { registerApp } from '@/platform/registration';
import { Root } from './Root';

registerApp('Kalyra', Root);
