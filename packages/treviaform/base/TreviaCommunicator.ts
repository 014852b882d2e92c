import { Subject } from './observable';

/** A line names a field by its id. It never holds an answer. */
export interface TreviaLog {
  debug: (message: string) => void;
  info: (message: string) => void;
  warning: (message: string) => void;
  error: (message: string, error?: unknown) => void;
}

let log: TreviaLog | undefined;
const steps = new Subject<number>();

/** One for the whole app: the log of the parts that know no React, and the step that the VESPILO layout follows. */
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
