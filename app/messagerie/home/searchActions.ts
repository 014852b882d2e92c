import { readName } from '@/core/helpers/typed';
import type { AppThunk } from '@/core/store/storeReference';
import { loadConversations } from '../boites/inboxActions';
import { changeBoite, setCantPrintMoreMessage, setSearchEmpty, showSearchBar } from '../boites/messagerieSlice';

/** One or two letters would find everything; an empty text ends the search. */
export const isSearchable = (text: string): boolean => readName(text) === '' || readName(text).length > 2;

const loadWith =
  (recherche: string | null): AppThunk =>
  (dispatch, getState) => {
    const { selectedBoite } = getState().messagerie;
    dispatch(changeBoite({ ...selectedBoite, options: { ...selectedBoite.options, recherche } }));
    dispatch(setSearchEmpty(recherche === null));
    dispatch(setCantPrintMoreMessage(false));
    void dispatch(loadConversations());
  };

/** Ends the search and shows the whole box again. */
export const endSearch = (): AppThunk => (dispatch) => {
  dispatch(loadWith(null));
  dispatch(showSearchBar(false));
};

export const startSearch =
  (typed: string): AppThunk =>
  (dispatch) => {
    const text = readName(typed);
    if (text === '') dispatch(endSearch());
    else if (isSearchable(text)) dispatch(loadWith(text));
  };
