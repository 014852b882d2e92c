/*
 * Shows a quote of the message being answered: author, date, at most two lines of text and one
 * line of document names. The two shapes a message can have are brought together first, by falling
 * back from one field to another; then `parseQuote` cuts the text into bold and normal runs. No
 * state is kept here: the cross clears the answered message in the store, and the quote goes away
 * once the caller stops rendering it.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { FilterDatePatientSlash, FilterTimePatient } from '@/core/dates';
import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { setRepondreAEchange } from '../brouillon/envoiMessageSlice';
import { parseQuote, type UserForMention } from '../markdown/markdown.rules';

interface DocumentCite {
  typeMime?: string | null;
  nomDocument?: string | null;
  nomFichier?: string | null;
}

/** The message being answered: one of the thread, or the summary that an answer keeps of it. */
interface EchangeRepondu {
  commentaire?: string | null;
  /**
   * Either the name itself or an object that holds it in `libelle`; null leaves the line empty.
   */
  auteur?: string | { libelle?: string | null } | null;
  date?: string | null;
  dateHeure?: string | null;
  listeDocuments?: DocumentCite[] | null;
  pieceJointes?: DocumentCite[] | null;
}

interface ReponseProps {
  repondreAEchange: EchangeRepondu;
  style?: StyleProp<ViewStyle>;
  /** Hides the button that removes the quote, for a message that was sent. */
  deleteDisabled?: boolean;
  /** The people whose names replace the mentions. */
  usersForMentions?: readonly UserForMention[] | null;
}

/**
 * 'image/png' gives the image icon; 'application/pdf', null or a missing type gives the file icon.
 */
const toIcon = ({ typeMime }: DocumentCite) => (typeMime?.startsWith('image/') ? 'image' : 'file');

/** A short view of the message being answered. */
export function Reponse({ repondreAEchange, style, deleteDisabled = false, usersForMentions }: ReponseProps) {
  const dispatch = useCommonDispatch();
  const { auteur, commentaire } = repondreAEchange;
  // `||` also passes over an empty string, so `dateHeure` is used whenever `date` holds nothing to
  // show.
  const date = repondreAEchange.date || repondreAEchange.dateHeure;
  // `??` passes over null and undefined only: an empty `listeDocuments` is taken as it is, and
  // `pieceJointes` isn't looked at.
  const documents = repondreAEchange.listeDocuments ?? repondreAEchange.pieceJointes ?? [];
  // The runs are nested in one Text below, so that the limit of two lines applies to the whole
  // quote and not to each run.
  const runs = parseQuote(commentaire ?? '', usersForMentions ?? []);

  return (
    <View style={[styles.container, deleteDisabled && styles.sent, style]}>
      <View style={fill}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.auteur}>
            {typeof auteur === 'string' ? auteur : auteur?.libelle}
          </Text>
          <Text style={styles.date}>{date ? `${FilterDatePatientSlash(date)} ${FilterTimePatient(date)}` : ''}</Text>
        </View>
        <Text numberOfLines={2}>
          {runs.map(({ text, isBold }, index) => (
            <Text key={index} style={isBold ? styles.strong : undefined}>
              {text}
            </Text>
          ))}
        </Text>
        {documents.length > 0 && (
          <Text numberOfLines={1}>
            {documents.map((document, index) => (
              <Text key={index}>
                {' '}
                <Glyph name={toIcon(document)} size={15} /> {document.nomDocument || document.nomFichier}
              </Text>
            ))}
          </Text>
        )}
      </View>
      {!deleteDisabled && (
        <Touchable
          label="Annuler la réponse à ce message"
          onPress={() => dispatch(setRepondreAEchange(null))}
          style={styles.remove}
        >
          <Glyph name="times-circle" solid size={25} color={WHITE} />
        </Touchable>
      )}
    </View>
  );
}

/**
 * When name and date don't fit side by side, the date wraps below at its full width, while a name
 * that is still too long shrinks and is cut.
 */
const styles = StyleSheet.create({
  container: {
    ...row,
    paddingVertical: 4,
    paddingLeft: 6,
    borderLeftWidth: 6,
    borderLeftColor: 'grey',
    backgroundColor: '#cfd8dc',
  },
  sent: { marginBottom: 5, paddingRight: 6, backgroundColor: '#eaf6fb' },
  head: { ...row, flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'space-between', columnGap: 8 },
  auteur: { flexShrink: 1, color: BLACK },
  date: { flexShrink: 0, fontSize: 12, color: TEXT_GREY },
  strong: { fontWeight: 'bold' },
  remove: { ...middle, width: TOUCH_SIZE, minHeight: TOUCH_SIZE },
});
