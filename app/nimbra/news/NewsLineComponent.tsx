/*
 * Draws one news item as a card with its author, its texts and an icon that may open what it is
 * about. The wording and the icon's name come from traduceNews, and the category is looked up in
 * the store by the item's CategoryId. A press on the texts unfolds the card, which then trades the
 * short day for a signature, the sharing and the category. The icon chooses its own action from
 * the kind of item and its category.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isPatientDocuments } from '@/core/config/featureSwitchboard';
import { FilterDateTimePatient } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { OpeningIcon } from '@/ui/icons/OpeningIcon';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { DocumentHelper, getOpeningKey } from '../files/DocumentHelper';
import { importanceOptions, shareIcon } from '../patient/constants';
import { getGlyph } from '../patient/getGlyph';
import type { PatientNews, PatientNewsCategory } from '../services/NewsService.types';
import { describeActor } from '../sharing/describeActor';
import { AuthorBubble } from './AuthorBubble';
import { traduceNews, writeDay } from './newsTexts.rules';

export function NewsLineComponent({ actu }: { actu: PatientNews }) {
  // Finds nothing while the categories aren't loaded or if the item has none. The header is then
  // not bold and the icon doesn't open a note.
  const category = useCommonSelector(({ patient }) =>
    patient.newsCategories.find(({ Id }) => isSameId(Id, actu.CategoryId)),
  );
  const [isOpen, setIsOpen] = useState(false);
  const { header, content, icon } = traduceNews(actu);
  // Level 0 is excluded on purpose by value > 0, so an item of the lowest level gets neither a
  // flag nor a spoken importance.
  const importance = importanceOptions.find(({ value }) => value > 0 && value === actu.AlertLevelValue);
  const sharingIcon = actu.ShareStatus && shareIcon[actu.ShareStatus];
  // An undefined numberOfLines sets no limit, so an open card shows its whole text and a closed
  // one a single line for each.
  const lines = isOpen ? undefined : 1;
  // Shown only on a closed card, since the signature of an open one already holds the full date.
  const day = !isOpen && actu.ActionDate && writeDay(actu.ActionDate);
  const signature = isOpen && writeSignature(actu);
  const sharing = isOpen && writeSharing(actu);
  // The name of the category stands on the line of the sharing, so it needs both an open card and
  // a sharing to tell.
  const categoryName = sharing && category?.Label;

  return (
    <CardItemComponent style={styles.card}>
      <AuthorBubble actu={actu} />
      <Touchable
        label={[
          header,
          day,
          content,
          signature,
          sharing,
          categoryName,
          importance && `importance ${importance.label.toLowerCase()}`,
          actu.Invalidated && 'n’existe plus',
        ]}
        aria-expanded={isOpen}
        activeOpacity={0.6}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.texts}
      >
        <View style={styles.line}>
          <Text numberOfLines={lines} style={[styles.header, category && styles.bold]}>
            {header}
          </Text>
          {importance && <Glyph name="flag" solid size={15} color={importance.color} />}
          {!!sharingIcon && <Glyph name={sharingIcon} solid size={15} color="grey" />}
          {!!day && <Text style={styles.small}>{day}</Text>}
        </View>
        <Text numberOfLines={lines} style={isOpen ? styles.whole : styles.grey}>
          {content}
        </Text>
        {!!signature && <Text style={styles.small}>{signature}</Text>}
        {!!sharing && (
          <View style={styles.line}>
            <Text style={[fill, styles.small]}>{sharing}</Text>
            {!!categoryName && (
              <Text style={[styles.bold, { color: category?.BackgroundColor ?? BLACK }]}>{categoryName}</Text>
            )}
          </View>
        )}
      </Touchable>
      <TypeIcon actu={actu} icon={icon} category={category} />
    </CardItemComponent>
  );
}

/**
 * Joins the date and the actor, leaving out whichever is missing: without a date it starts with
 * "par", and with neither it is empty and the card draws no line for it.
 */
function writeSignature(actu: PatientNews): string {
  const { ActionDate, ConnectedUserRole } = actu;
  const actor = describeActor(actu.ConnectedUser, actu.Creator, {
    nameOf: ({ DisplayName }) => DisplayName,
    role: ConnectedUserRole ? ` (${ConnectedUserRole})` : '',
    gap: '  ',
  });
  return [ActionDate && `Le ${FilterDateTimePatient(ActionDate)}`, actor && `par ${actor}`].filter(Boolean).join(' ');
}

/**
 * With 'Partagé' and two ids this gives "Partagé à 2 utilisateur(s)". Without a list of ids the
 * status stands alone, and without a status there is no line.
 */
const writeSharing = ({ ShareStatus, SharingUsersIdList: ids }: PatientNews) =>
  ShareStatus && ids ? `${ShareStatus} à ${ids.length} utilisateur(s)` : ShareStatus;

interface TypeIconProps {
  actu: PatientNews;
  icon: GlyphName;
  /**
   * Left out when the item's category wasn't found, and then the item can't be opened as a note.
   */
  category?: PatientNewsCategory;
}

/** The icon of a news item. A press opens the document or note that the item is about. */
function TypeIcon({ actu, icon, category }: TypeIconProps) {
  // Both hooks run before the first return, because React needs the same hooks in the same order
  // on each render, whichever icon is drawn.
  const dispatch = useCommonDispatch();
  const hasDocuments = useCommonSelector(isPatientDocuments);
  const { Data, Invalidated } = actu;
  // Lies over the icon by its absolute position and marks an item that no longer exists. For a
  // document the press is disabled as well.
  const cross = Invalidated && <Glyph name="times" size={25} color="red" style={styles.cross} />;

  // Tested before the category, so a document opens as a document even if it has one. When
  // documents are turned off, the item falls through to the cases below.
  if (icon === 'folder-open' && hasDocuments) {
    return (
      <Touchable
        label={`Ouvrir ${Data?.FileName ?? 'le document'}`}
        disabled={Boolean(Invalidated)}
        onPress={() => void new DocumentHelper().openDocument(Data ?? {}, dispatch)}
        style={[styles.icon, styles.folder]}
      >
        <OpeningIcon opening={getOpeningKey(Data ?? {})} size={25} color={WHITE}>
          <Glyph name={icon} size={25} color={WHITE} />
        </OpeningIcon>
        {cross}
      </Touchable>
    );
  }
  // An item without a category has nothing to open here, so its icon is a plain view and not a
  // button.
  if (!category) {
    return (
      <View style={styles.icon}>
        <Glyph name={icon} size={25} color={COLORS.PRIMARY_COLOR} />
        {cross}
      </View>
    );
  }
  // The note's text and title travel in the route's parameters, so the reading screen doesn't load
  // them again.
  return (
    <Touchable
      label={`Lire la note ${Data?.Title ?? ''}`}
      onPress={() => NavigationService.push({ name: 'ConsultNote', params: { text: Data?.Text, title: Data?.Title } })}
      style={styles.icon}
    >
      <Glyph name={getGlyph(category.Icone, icon)} size={25} color={category.BackgroundColor ?? BLACK} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { ...row, alignItems: 'flex-start', gap: 10, marginTop: 8, marginBottom: 0, padding: 10 },
  texts: { ...fill, justifyContent: 'center', gap: 2, minHeight: TOUCH_SIZE },
  line: { ...row, alignItems: 'center', gap: 6 },
  header: { ...fill, fontSize: 15, color: BLACK },
  bold: { fontWeight: 'bold' },
  grey: { color: TEXT_GREY },
  whole: { marginVertical: 8, color: BLACK },
  small: { fontSize: 12, color: TEXT_GREY },
  icon: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  folder: { borderRadius: 12, backgroundColor: COLORS.PRIMARY_COLOR },
  cross: { position: 'absolute' },
});
