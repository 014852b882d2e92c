import { useEffect, useState } from 'react';

import type { ConversationDocument } from '@/api/conversation.types';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import type { AppThunk } from '@/core/store/storeReference';
import { getOpening, type Opening, type Vignette } from '../conversation/opening';
import { getDocumentKey, toPictureAddress } from './document.rules';
import { askRendition } from './documentActions';

const FAILURE = "Une erreur s'est produite lors de la récupération des documents.";

const loadVignette = (doc: ConversationDocument, opening: Opening) =>
  plainAction({ name: 'loadVignette', failure: FAILURE }, async (dispatch) => {
    const answer = await opening.ask(`vignette ${getDocumentKey(doc)}`, dispatch(askRendition(doc, 'VIGNETTE')));
    if (!answer) return null;
    const part = answer.value.find(({ format, contenu }) => format === 'VIGNETTE' && contenu);
    if (!part) throw new Error('The document has no thumbnail.');
    return toPictureAddress(part);
  });

/** Loads a thumbnail once per visit, even if that fails. */
const getVignette =
  (doc: ConversationDocument): AppThunk<Promise<string | null>> =>
  async (dispatch) => {
    const opening = getOpening();
    if (!opening) return null;
    const key = getDocumentKey(doc);
    const vignette: Vignette = opening.vignettes.get(key) ?? {
      coming: dispatch(loadVignette(doc, opening)).then((outcome) => (outcome.ok ? outcome.value : null)),
    };
    opening.vignettes.set(key, vignette);
    vignette.address = await vignette.coming;
    return vignette.address;
  };

/** The thumbnail of a document of the open conversation: undefined while it is loading, null when there is none. */
export function useVignette(doc: ConversationDocument): string | null | undefined {
  const dispatch = useCommonDispatch();
  const [address, setAddress] = useState(() => getOpening()?.vignettes.get(getDocumentKey(doc))?.address);
  useEffect(() => {
    void dispatch(getVignette(doc)).then(setAddress);
  }, [dispatch, doc]);
  return address;
}
