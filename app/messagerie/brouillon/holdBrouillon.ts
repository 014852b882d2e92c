import type { UnknownAction } from '@reduxjs/toolkit';

import type { AppThunk } from '@/core/store/storeReference';
import type { RootState } from '@/shell/store/RootState';
import type { Brouillon } from './brouillon.types';
import { findBrouillon, setFetchDocEnd, setFetchDocStart } from './envoiMessageSlice';

/** For each message, by its identifier, what aborts its uploads. */
const uploads = new Map<string, AbortController>();

/**
 * One message being written. Work on it, such as an upload, goes on after the user has left the conversation, and never
 * changes the message of the next one.
 */
export interface HeldBrouillon {
  /** The message as it is now, shown or waiting in its conversation; undefined once it was sent or given up. */
  read: () => Brouillon | undefined;
  isShown: () => boolean;
  /** Applies an action of the draft's slice to this message only. */
  change: (action: UnknownAction) => void;
  /** Aborted when the user gives up the files that are being added. */
  uploads: AbortSignal;
  /** The professional and the account in whose name the message is written. */
  author: RootState['userConnectionInfos'];
}

/** Returns the message that is shown, for work that may outlast its screen. */
export const holdBrouillon = (): AppThunk<HeldBrouillon> => (dispatch, getState) => {
  const { envoiMessage, userConnectionInfos: author } = getState();
  const { idBrouillon } = envoiMessage;
  const upload = uploads.get(idBrouillon) ?? new AbortController();
  uploads.set(idBrouillon, upload);
  return {
    uploads: upload.signal,
    read: () => findBrouillon(getState().envoiMessage, idBrouillon),
    isShown: () => getState().envoiMessage.idBrouillon === idBrouillon,
    change: (action) => void dispatch({ ...action, brouillon: idBrouillon }),
    author,
  };
};

/** Gives up the files that are being added to the shown message, so that it can be sent without them. */
export const endUploads = (): AppThunk => (_dispatch, getState) => {
  const { idBrouillon } = getState().envoiMessage;
  uploads.get(idBrouillon)?.abort();
  uploads.delete(idBrouillon);
};

/** Does work on an attachment, and keeps the message from being sent until it is done. */
export async function whileFetchingDoc<Result>(message: HeldBrouillon, work: () => Promise<Result>): Promise<Result> {
  message.change(setFetchDocStart());
  try {
    return await work();
  } finally {
    message.change(setFetchDocEnd());
  }
}
