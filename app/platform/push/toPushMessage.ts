import type { PushMessage } from './types';

/** The parts of the library's notification request that carry a message. */
interface Request {
  content: { title?: string | null; body?: string | null; data?: Record<string, unknown> | null };
  trigger: unknown;
}

interface Trigger {
  /** On Android. */
  remoteMessage?: {
    data?: Record<string, unknown>;
    notification?: { title?: string | null; body?: string | null } | null;
  };
  /** On iOS: the sender's data, beside the system's own entry "aps". */
  payload?: Record<string, unknown>;
}

function onlyTexts(values: Record<string, unknown>): Record<string, string> {
  const entries = Object.entries(values).filter(([name, value]) => name !== 'aps' && typeof value !== 'object');
  return Object.fromEntries(entries.map(([name, value]) => [name, String(value)]));
}

/** Finds the sender's data, which each system puts in another place. */
export function toPushMessage({ content, trigger }: Request): PushMessage {
  const { remoteMessage, payload: sent } = (trigger ?? {}) as Trigger;
  const { payload, ...data } = onlyTexts(remoteMessage?.data ?? sent ?? content.data ?? {});
  const shown = remoteMessage ? remoteMessage.notification : content;
  const title = shown?.title ?? undefined;
  const body = shown?.body ?? undefined;
  return {
    data: Object.keys(data).length > 0 ? data : undefined,
    payload,
    notification: title || body ? { title, body } : undefined,
  };
}
