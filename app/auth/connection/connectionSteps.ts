import type { InfosPsConnecte } from '@/api/v2/ProfessionnelClient.types';
import type { AppThunk } from '@/core/store/storeReference';
import { createVisits } from '@/core/visit';
import { logError } from '@/platform/log';
import type { RootState } from '@/shell/store/RootState';

export interface Connection {
  infos: InfosPsConnecte;
  isOnline: boolean;
  /** False as soon as another connection, a logout or a reset has ended this one. */
  isCurrent: () => boolean;
}

export interface ConnectionStep {
  name: string;
  start: (connection: Connection) => AppThunk<Promise<unknown>>;
  /** The step also runs without network. The other steps are postponed until there is one. */
  worksOffline?: boolean;
  /**
   * Never runs after a login without network. Opening a screen later, when the network is back, would surprise the
   * user.
   */
  isForLoginOnly?: boolean;
  /** The next steps start only once this one has settled; by default all start together. */
  isAwaited?: boolean;
  /** Stops what this step has started, when the connection ends. */
  end?: () => void;
}

let getSteps: () => ConnectionStep[] = () => [];
let loadHome: (() => AppThunk<unknown>) | undefined;
let settle: () => void;
/**
 * Settles once the shell has registered the steps. The shell does that after the first screen, and the user may log in
 * before.
 */
const untilArranged = new Promise<void>((resolve) => (settle = resolve));
const connections = createVisits();

/**
 * The shell registers the steps that follow a connection; `arrange` is called when they are first needed. `load`
 * requests what the home screen shows first.
 */
export function registerConnectionSteps(arrange: () => ConnectionStep[], load?: () => AppThunk<unknown>): void {
  loadHome = load;
  let steps: ConnectionStep[] | undefined;
  getSteps = () => (steps ??= arrange());
  settle();
}

/** Sends the first request of the home screen before that screen is drawn: the server works while the app draws. */
export const askForHome = (): AppThunk => (dispatch) => void (loadHome && dispatch(loadHome()));

/** Begins a connection and returns a function that tells whether it is still the current one. */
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

/** Leaves the home screen the time to appear before the connection's steps start. */
export const untilHomeIsDrawn = () => new Promise((resolve) => setTimeout(resolve, 50));

// In milliseconds: how long to wait for the inbox's rows, and how long to let them be drawn.
const PATIENCE = 1000;
const A_MOMENT = 250;

/** Waits until the inbox has its first rows, or about one second: the steps after a connection would delay them. */
const untilRowsAreDrawn = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const isWaiting = ({ messagerie }: RootState) => messagerie.isConversationsFetching && !messagerie.conversations;
  await untilHomeIsDrawn();
  if (!isWaiting(getState())) return;
  const end = Date.now() + PATIENCE;
  while (isWaiting(getState()) && Date.now() < end) await untilHomeIsDrawn();
  await new Promise((resolve) => setTimeout(resolve, A_MOMENT));
};

/** The steps that the last login without network has postponed. */
let postponed: { steps: ConnectionStep[]; connection: Connection } | null = null;

const runSteps =
  (steps: ConnectionStep[], connection: Connection): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const run = async ({ name, start }: ConnectionStep) => {
      try {
        await dispatch(start(connection));
      } catch (error) {
        logError(name, error);
      }
    };
    for (const step of steps) {
      if (!connection.isCurrent()) return;
      const running = run(step);
      if (step.isAwaited) await running;
    }
  };

/** Runs the steps that a login without network has postponed, once there is a network. */
export const runPostponedSteps = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!postponed || !getState().globalStatus.hasInternetConnection) return;
  const { steps, connection } = postponed;
  postponed = null;
  await dispatch(runSteps(steps, { ...connection, isOnline: true }));
};

export const runConnectionSteps =
  (connection: Connection): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await Promise.all([dispatch(untilRowsAreDrawn()), untilArranged]);
    const steps = getSteps();
    if (connection.isOnline) return dispatch(runSteps(steps, connection));
    postponed = { steps: steps.filter((step) => !step.worksOffline && !step.isForLoginOnly), connection };
    await dispatch(
      runSteps(
        steps.filter(({ worksOffline }) => worksOffline),
        connection,
      ),
    );
    // The network may have come back while the other steps ran.
    await dispatch(runPostponedSteps());
  };
