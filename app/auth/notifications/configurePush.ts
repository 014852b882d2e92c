import { isNimbra } from '@/core/config/featureSwitchboard';
import { setRegisterIdFirebase } from '@/core/store/globalStatusSlice';
import { store } from '@/core/store/storeReference';
import { appState } from '@/platform/appState';
import { log, logFailure } from '@/platform/log';
import { push, type PushChannel } from '@/platform/push';
import { getFcmToken } from './fcmToken';
import { onNotification } from './onNotification';

const CHANNELS: PushChannel[] = [
  {
    id: 'message-push-notification-channel-id',
    name: 'Messages non lus',
    description: 'Un nouveau message vous est addressé.',
    sound: 'default',
  },
  {
    id: 'visio-push-notification-channel-id',
    name: 'Appel vidéo',
    description: 'Un Ps tente de vous joindre via un appel vidéo.',
    sound: 'visio',
  },
];

const COORDINATION_CHANNELS: PushChannel[] = [
  {
    id: 'dossier-patient-push-notification-channel-id',
    name: 'Dossier suivi',
    description: 'Vous avez une nouvelle notification concernant un dossier suivi.',
    sound: 'default',
  },
  {
    id: 'agenda-push-notification-channel-id',
    name: 'Nouveau rdv',
    description: 'Vous avez un nouveau rdv.',
    sound: 'default',
  },
  {
    id: 'hospitalization-push-notification-channel-id',
    name: 'Nouvelle hospitalisation',
    description: 'Vous avez une nouvelle hospitalisation.',
    sound: 'default',
  },
  {
    id: 'tache-push-notification-channel-id',
    name: 'Nouvelle tâche',
    description: 'Vous avez une nouvelle tâche.',
    sound: 'default',
  },
];

async function createChannels(): Promise<void> {
  for (const channel of [...CHANNELS, ...(isNimbra ? COORDINATION_CHANNELS : [])]) await push.createChannel(channel);
}

async function onInitialAlert(): Promise<void> {
  push.onOpened((message) => onNotification(message, true));
  // A notification that started the app is followed once its user has logged in.
  const initial = await push.getInitialMessage();
  if (initial) onNotification(initial, true);
}

let configured: Promise<void> | undefined;

async function configure(): Promise<void> {
  await push.setBadgeCount(0);
  createChannels().catch(logFailure('createChannels'));
  if (!(await push.requestPermission())) {
    configured = undefined;
    return;
  }
  // A first start without network gets no token: the system gives it later, as a renewed one.
  push.onTokenRefresh((token) => store.dispatch(setRegisterIdFirebase(token)));
  await getFcmToken();
  await onInitialAlert();
  push.onMessage((message) => {
    log('push message', { type: message.data?.type });
    if (appState.getCurrent() === 'active') onNotification(message, false);
  });
}

/**
 * Prepares push messages once per run: a root component that mounts again must not subscribe twice. If the user has
 * refused them, the next call asks the system again: he may have allowed them in its settings.
 */
export function configurePush(): Promise<void> {
  configured ??= configure();
  return configured;
}
