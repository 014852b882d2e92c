import type { PushMessage } from '../push/types';

// Events that `demo/phone` sends to the page that it serves. One stream carries them all and opens with the first
// listener; the browser opens it again when it breaks.

const channels: ((stream: EventSource) => void)[] = [];
let isOpen = false;

function open(): void {
  if (isOpen) return;
  isOpen = true;
  const stream = new EventSource('/~phone/events');
  channels.forEach((attach) => attach(stream));
}

function createChannel<T>(type: string) {
  const listeners = new Set<(event: T) => void>();
  let unheard: T[] = [];

  channels.push((stream) =>
    stream.addEventListener(type, ({ data }: MessageEvent<string>) => {
      const event = JSON.parse(data) as T;
      // At the start the app adds its listeners one by one: events that come before are kept for the first listener.
      if (listeners.size === 0) unheard.push(event);
      listeners.forEach((listener) => listener(event));
    }),
  );

  return (listener: (event: T) => void): (() => void) => {
    open();
    listeners.add(listener);
    const missed = unheard;
    unheard = [];
    missed.forEach((event) => listener(event));
    return () => {
      listeners.delete(listener);
    };
  };
}

export const onNetworkReport = createChannel<{ isConnected: boolean }>('network');
export const onLink = createChannel<{ url: string }>('link');
export const onPush = createChannel<{ id: string; message: PushMessage }>('push');
export const onPushOpened = createChannel<PushMessage>('pushOpened');
