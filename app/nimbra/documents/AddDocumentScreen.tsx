import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { serverMessageOr } from '@/core/answers';
import { COLORS } from '@/core/config/colors';
import { showActionSheet, showToast } from '@/core/GenericFunctions';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { LAST_DATE, toDate } from '@/ui/dates/ownDate';
import { useEditedRecord } from '@/ui/edit/useEditedRecord';
import { InputComponent } from '@/ui/fields/InputComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { useLoad } from '@/ui/load/useLoad';
import { commonStyles } from '@/ui/styles/commonStyles';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { useOpenPatient, usePatientSubmit } from '../patient/useOpenPatient';
import { AttachmentService } from '../services/AttachmentService';
import type { Attachment } from '../services/AttachmentService.types';
import { UserService } from '../services/UserService';
import { namePeople, type SharedPerson, toSharedUsers } from '../sharing/sharing.rules';
import { SharingBlock } from '../sharing/SharingBlock';
import { isOwnAccount } from '../user/accountActedFor';
import { DisplayDocComponent } from './DisplayDocComponent';
import { getDeletionQuestion, getShareStatus, getSource } from './document.rules';
import { FileButtons } from './FileButtons';
import { readDocument } from './readDocument';
import { type DocumentForm, saveDocument } from './saveDocument';

const DELETED = 'Le document a bien été supprimé';

const toForm = (document?: Attachment): DocumentForm => ({
  title: document?.Label ?? '',
  comment: document?.Comment ?? '',
  category: document?.CategoryId ? { name: document.CategoryLabel ?? '', isOwn: true } : null,
  uploadDate: toDate(document?.EmissionDate) ?? new Date(),
  shareOption: getShareStatus(document),
  sharedIds: document?.SharingUsersIdList ?? [],
});

/** Adds a document to the open record, or edits or deletes the one of the route. */
export function AddDocumentScreen(props: ScreenProps<'AddDocument'>) {
  const { document: given } = props.route.params;
  const patient = useOpenPatient();
  const candidates = toSharedUsers(useCommonSelector(({ patient }) => patient.patientHabilitations));
  const isOwn = useCommonSelector(isOwnAccount);
  const {
    form,
    stored: document,
    change,
    save,
  } = useEditedRecord({
    name: 'readDocument',
    given,
    read: async () => patient && given && readDocument(patient.Id, given.Id),
    toForm,
    lists: { sharedIds: (id) => id },
    together: [['shareOption', 'sharedIds']],
  });
  const named = [...candidates, ...useSharedNames(document)];

  const { submit } = usePatientSubmit(props, {
    validate: (submitForm) =>
      submitForm({
        name: 'postDocs',
        creates: !given,
        refreshes: 'documentRefresh',
        send: (patientId) => save((changed, stored) => saveDocument(patientId, changed, stored)),
        success: 'Document enregistré',
        failure: serverMessageOr('Le document n’a pas pu être enregistré. Veuillez réessayer.'),
        closes: true,
      }),
  });

  const askToDelete = () => {
    const title = getDeletionQuestion(document);
    if (!document) {
      showActionSheet('Supprimer', title, () => {
        change({ file: undefined });
        showToast(DELETED);
      });
      return;
    }
    void submit({
      name: 'deleteDocument',
      confirm: { title },
      send: () => new AttachmentService().DeleteAttachment(document.FileKey),
      success: DELETED,
      failure: serverMessageOr('Le document n’a pas pu être supprimé. Veuillez réessayer.'),
      refreshes: 'documentRefresh',
      closes: true,
    });
  };

  // The platform keeps the category of a stored document until it gets another one.
  const canRemoveCategory = form.category && !document?.CategoryId;
  const openCategory = () => {
    if (canRemoveCategory) return change({ category: null });
    props.navigation.navigate('ChoixTypePiece', {
      returnTypePiece: (type) => change({ category: { name: type.label, key: type.idCategorie } }),
    });
  };

  const file = document ?? form.file;
  const categoryText = form.category ? `Catégorie : ${form.category.name}` : 'Catégorie ';
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={commonStyles.container}>
      <View style={commonStyles.whiteBlock}>
        {file ? (
          <DisplayDocComponent documentFetched={file} askToDelete={askToDelete} />
        ) : (
          <FileButtons onDocLoaded={(picked) => change({ file: picked })} />
        )}
      </View>
      <View style={commonStyles.whiteBlock}>
        <Touchable
          label={
            form.category
              ? `${canRemoveCategory ? 'Retirer' : 'Modifier'} la catégorie : ${form.category.name}`
              : 'Catégorie'
          }
          onPress={openCategory}
          style={styles.category}
        >
          <Text style={styles.categoryText}>{categoryText}</Text>
          <Glyph name={canRemoveCategory ? 'times' : 'chevron-right'} size={18} color={COLORS.PRIMARY_COLOR} />
        </Touchable>
        <InputComponent title="Libellé *" value={form.title} maxLength={256} onChange={(title) => change({ title })} />
        <InputComponent
          title="Commentaire"
          value={form.comment}
          numberOfLines={3}
          maxLength={512}
          onChange={(comment) => change({ comment })}
        />
        <DatePickerComponent
          title="Date d'émission"
          value={form.uploadDate}
          maxDate={LAST_DATE}
          onChange={(uploadDate) => change({ uploadDate })}
        />
      </View>
      <View style={commonStyles.whiteBlock}>
        <SharingBlock
          title="Partage *"
          help="infosDocuments"
          mode={form.shareOption}
          onModeChange={(shareOption) => change({ shareOption })}
          canBePrivate={isOwn && (!document || getShareStatus(document) === 'Privé')}
          candidates={candidates}
          people={namePeople(form.sharedIds, named)}
          onPeopleChange={(people) => change({ sharedIds: people.map(({ Id }) => Id) })}
        />
      </View>
      <Text style={styles.source}>Source du document : {getSource(document)}</Text>
    </ScrollView>
  );
}

/**
 * The people with whom a document is shared. Those whose name can't be loaded aren't listed, but the
 * document stays shared with them.
 */
function useSharedNames(document?: Attachment): SharedPerson[] {
  const ids = document?.SharingUsersIdList ?? [];
  const { value = [] } = useLoad({
    name: 'getSharedNames',
    ask: async () => {
      const answers = await Promise.allSettled(ids.map((id) => new UserService().GetUserById(id)));
      return answers.flatMap((answer) => (answer.status === 'fulfilled' && answer.value.data) || []);
    },
    subject: ids.join(),
    isEnabled: ids.length > 0,
  });
  return value.map((User) => ({ Id: User.Id, Name: User.DisplayName, User }));
}

const styles = StyleSheet.create({
  category: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE, marginHorizontal: 15 },
  categoryText: { ...fill, fontSize: 18, color: BLACK },
  source: { margin: 15, color: TEXT_GREY },
});
