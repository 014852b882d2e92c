import type { InfosPsConnecte } from '@/api/v2/ProfessionnelClient.types';
import { createSlot } from '@/core/slot';
import type { AppThunk } from '@/core/store/storeReference';
import { createVisits } from '@/core/visit';
import { logError } from '@/platform/log';

export interface Connection {
  infos: InfosPsConnecte;
  isOnline: boolean;
  /** False as soon as another connection, a logout or a reset has ended this one. */
  isCurrent: () => boolean;
}

export interface ConnectionStep {
  name: string;
  start: (connection: Connection) => AppThunk<Promise<unknown>>;
  /** It has something to do without network too. */
  worksOffline?: boolean;
  /** The next steps start once this one has settled; by default all leave together. */
  isAwaited?: boolean;
  /** Undoes at the end of the connection what lasted as long as it. */
  end?: () => void;
}

const arranged = createSlot<() => ConnectionStep[]>('the steps of a connection');
const getSteps = () => arranged.read()();
const connections = createVisits();

/** The shell says what follows a connection, in this order; it is asked when the first connection begins. */
export function registerConnectionSteps(arrange: () => ConnectionStep[]): void {
  let steps: ConnectionStep[] | undefined;
  arranged.fill(() => (steps ??= arrange()));
}

/** Gives what tells later whether this connection is still the current one. */
export function beginConnection(): Connection['isCurrent'] {
  return connections.begin({}).isCurrent;
}

export function endConnection(): void {
  connections.end();
  for (const { name, end } of getSteps()) {
    try {
      end?.();
    } catch (error) {
      logError(name, error);
    }
  }
}

/** The home screen appears before anything else is begun. */
export const untilHomeIsDrawn = () => new Promise((resolve) => setTimeout(resolve, 50));

export const runConnectionSteps =
  (connection: Connection): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await untilHomeIsDrawn();
    const run = async ({ name, start }: ConnectionStep) => {
      try {
        await dispatch(start(connection));
      } catch (error) {
        logError(name, error);
      }
    };
    for (const step of getSteps()) {
      if (!connection.isCurrent()) return;
      if (!connection.isOnline && !step.worksOffline) continue;
      const running = run(step);
      if (step.isAwaited) await running;
    }
  };
