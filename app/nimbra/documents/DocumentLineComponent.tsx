import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { serverMessageOr } from '@/core/answers';
import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash, FilterDateTimePatient } from '@/core/dates';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch } from '@/core/store/hooks';
import { readAgain } from '@/core/store/readAgain';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { CheckboxComponent } from '@/ui/checkbox/CheckboxComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { OpeningIcon } from '@/ui/icons/OpeningIcon';
import { BLACK, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { DocumentHelper, getOpeningKey } from '../files/DocumentHelper';
import { usePatientSubmit } from '../patient/useOpenPatient';
import { AttachmentService } from '../services/AttachmentService';
import type { Attachment } from '../services/AttachmentService.types';
import { emissionDateFor, getShareStatus, getSource, type SendOption } from './document.rules';
import { readDocument } from './readDocument';

interface DocumentLineProps {
  doc: Attachment;
  sendOption: SendOption | null;
  isSelected: boolean;
  onPressLine: (doc: Attachment) => void;
}

export const DocumentLineComponent = memo(function DocumentLineComponent(props: DocumentLineProps) {
  const { doc, sendOption, isSelected, onPressLine } = props;
  const dispatch = useCommonDispatch();
  const [isOpen, setIsOpen] = useState(false);
  if (!doc.Id) return <Text>Error</Text>;

  const title = doc.Label || 'Document sans titre';
  return (
    <CardItemComponent style={styles.card}>
      <View style={styles.top}>
        <Touchable
          label={[title, doc.CategoryLabel]}
          aria-expanded={sendOption ? undefined : isOpen}
          onPress={() => (sendOption ? onPressLine(doc) : setIsOpen(!isOpen))}
          style={styles.names}
        >
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {!!doc.CategoryLabel && (
            <Text numberOfLines={isOpen ? undefined : 1} style={styles.grey}>
              {doc.CategoryLabel}
            </Text>
          )}
        </Touchable>
        {sendOption ? (
          <CheckboxComponent
            label={`Choisir ${title}`}
            checked={isSelected}
            rounded={sendOption === 'DMP'}
            width={28}
            onPress={() => onPressLine(doc)}
          />
        ) : (
          <RoundButtonFontAwesome5Component
            label={`Modifier ${title}`}
            name="edit"
            size={18}
            color={WHITE}
            backgroundColor={COLORS.PRIMARY_COLOR}
            onPress={() => NavigationService.navigate({ name: 'AddDocument', params: { document: doc } })}
            style={styles.edit}
          />
        )}
      </View>
      {isOpen && <Details doc={doc} />}
      <Touchable
        label={`Ouvrir ${doc.FileName ?? title}`}
        onPress={() => void new DocumentHelper().openDocument(doc, dispatch)}
        style={styles.file}
      >
        <Text numberOfLines={1} style={styles.fileName}>
          {doc.FileName}
        </Text>
        <OpeningIcon opening={getOpeningKey(doc)} size={18} color={COLORS.PRIMARY_DARKER4_COLOR}>
          <Glyph name="eye" size={18} color={COLORS.PRIMARY_DARKER4_COLOR} />
        </OpeningIcon>
      </Touchable>
    </CardItemComponent>
  );
});

function Details({ doc }: { doc: Attachment }) {
  const { submit } = usePatientSubmit();
  const { CreationDate, EmissionDate, IsFavorite } = doc;
  const author = [doc.CreatorLastName, doc.CreatorFirstName].filter(Boolean).join(' ');

  const pressFavorite = () =>
    submit({
      name: 'pressFavorite',
      send: async (patientId) => {
        const stored = await readAgain(() => readDocument(patientId, doc.Id));
        return new AttachmentService().UpdateAttachment(
          stored.FileKey ?? '',
          stored.Label,
          stored.Comment,
          stored.CategoryId,
          stored.IsPrivate,
          !IsFavorite,
          stored.ShareStatus,
          stored.SharingUsersIdList,
          stored.ShareDomain,
          stored.ShareId,
          emissionDateFor.starring(stored),
        );
      },
      failure: serverMessageOr('Les favoris n’ont pas pu être modifiés. Veuillez réessayer.'),
      refreshes: 'documentRefresh',
      isDiscreet: true,
    });

  return (
    <View style={styles.details}>
      {!!doc.Comment && <Text style={styles.comment}>{doc.Comment}</Text>}
      <View style={styles.line}>
        <Text style={fill}>{getShareStatus(doc)}</Text>
        <Touchable
          label={IsFavorite ? 'Retirer le document des favoris' : 'Ajouter le document aux favoris'}
          onPress={() => void pressFavorite()}
          style={styles.star}
        >
          <Glyph name="star" solid={Boolean(IsFavorite)} size={22} color={IsFavorite ? '#ffc107' : TEXT_GREY} />
        </Touchable>
      </View>
      <View style={styles.line}>
        <Text style={[fill, styles.grey]}>
          {[CreationDate && FilterDateTimePatient(CreationDate), author && `par ${author}`].filter(Boolean).join(' ')}
        </Text>
        {!!EmissionDate && <Glyph name="arrow-up" size={12} color={TEXT_GREY} />}
        {!!EmissionDate && <Text style={styles.grey}>{FilterDatePatientSlash(EmissionDate)}</Text>}
      </View>
      <Text style={styles.grey}>Source: {getSource(doc)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginVertical: 5 },
  top: { ...row, alignItems: 'center', gap: 10, paddingVertical: 6, paddingHorizontal: 12 },
  names: { ...fill, justifyContent: 'center', minHeight: TOUCH_SIZE },
  title: { fontSize: 16, fontWeight: 'bold', color: BLACK },
  grey: { color: TEXT_GREY },
  edit: { alignSelf: 'center' },
  details: { gap: 2, paddingHorizontal: 12, paddingBottom: 10 },
  comment: { fontStyle: 'italic', color: BLACK },
  line: { ...row, alignItems: 'center', gap: 5 },
  star: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  file: {
    ...row,
    alignItems: 'center',
    gap: 10,
    minHeight: TOUCH_SIZE,
    paddingLeft: 12,
    paddingRight: 22,
    backgroundColor: `${COLORS.PRIMARY_COLOR}22`,
  },
  fileName: { ...fill, textDecorationLine: 'underline', color: COLORS.PRIMARY_DARKER4_COLOR },
});
