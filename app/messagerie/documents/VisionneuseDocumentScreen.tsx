import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { useVisit } from '@/core/useVisit';
import { alert } from '@/platform/alert';
import { BLACK, fill, middle, WHITE } from '@/ui/styles/shared';
import { marquerCommeLuNonLu } from '../boites/statutActions';
import { getDocumentKey, listPages } from './document.rules';
import { askRendition } from './documentActions';
import { PageGallery } from './PageGallery';

const FAILURE = 'Erreur lors de la récupération du document';

type Props = ScreenProps<'VisionneuseDocument'>;

/** Shows a document as pictures of its pages. */
export function VisionneuseDocumentScreen(props: Props) {
  // A notification may put another document into the open route: the key makes it start anew, without the old pages.
  return <Visionneuse key={getDocumentKey(props.route.params.doc)} {...props} />;
}

function Visionneuse({ route, navigation }: Props) {
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const [{ doc, conversation, unread }] = useState(route.params);
  const [pages, setPages] = useState<(string | null)[]>();
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    const load = plainAction({ name: FAILURE }, async () => {
      const answer = await visit.ask('pages', dispatch(askRendition(doc, 'IMAGES', conversation)));
      if (!answer) return;
      const found = listPages(answer.value);
      if (found.every((page) => page === null)) throw new Error('The document has no page.');
      setPages(found);
      if (unread) void dispatch(marquerCommeLuNonLu(unread, true));
    });
    void dispatch(load).then(({ ok }) => setHasFailed(!ok));
  }, [conversation, dispatch, doc, unread, visit]);

  // A failure is shown while the screen is in front; if a call or another tab covers it, once it is back.
  useFocusEffect(
    useCallback(() => {
      if (!hasFailed) return;
      alert(FAILURE);
      navigation.goBack();
    }, [hasFailed, navigation]),
  );

  if (pages) return <PageGallery pages={pages} />;
  return (
    <View style={styles.waiting}>
      <ActivityIndicator size="large" color={WHITE} accessibilityLabel="Chargement du document" />
    </View>
  );
}

const styles = StyleSheet.create({ waiting: { ...fill, ...middle, backgroundColor: BLACK } });
