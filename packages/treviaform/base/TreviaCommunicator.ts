import { Subject } from './observable';

/** A line of the engine's log. It names a field by its id and never contains an answer. */
export interface TreviaLog {
  debug: (message: string) => void;
  info: (message: string) => void;
  warning: (message: string) => void;
  error: (message: string, error?: unknown) => void;
}

let log: TreviaLog | undefined;
const steps = new Subject<number>();

/** Shared by the whole app: the log for code outside React, and the step that the VESPILO layout shows. */
export const TreviaCommunicator = {
  setLog(next: TreviaLog) {
    log = next;
  },
  logDebug: (message: string) => log?.debug(message),
  logInfo: (message: string) => log?.info(message),
  logWarning: (message: string) => log?.warning(message),
  logError: (message: string, error?: unknown) => log?.error(message, error),
  getObservableStep: () => steps,
};
