/*
 * Shows the form for a new note and sends it for the open patient. The form holds its own state,
 * while the categories and the care circle come from the store. The switch between a plain and an
 * enriched note hides fields but doesn't clear them, so what is validated and sent depends on the
 * switch at the moment of saving. Choosing a category fills in its default importance and sharing,
 * and the submit hook calls the validation first and the sending after it.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { showToast } from '@/core/GenericFunctions';
import { type Id, isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { SmallPickerComponent } from '@/ui/pickers/SmallPickerComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { importanceOptions } from '../patient/constants';
import { usePatientSubmit } from '../patient/useOpenPatient';
import type { ShareStatus } from '../services/AttachmentService.types';
import { type SharedPerson, toSharedUsers } from '../sharing/sharing.rules';
import { SharingBlock } from '../sharing/SharingBlock';
import { NewsService } from './NewsService';
import { useNewsCategories } from './useNewsCategories';

/**
 * The same limit serves the message, the field's maxLength and the check before sending, so the
 * three can't disagree.
 */
const LONGEST_PLAIN_NOTE = 1000;
const TOO_LONG = `Une note simple est limitée à ${LONGEST_PLAIN_NOTE} caractères. Veuillez la raccourcir ou l’enrichir.`;

/** Adds a note to the open record: only a text, or also a title, a category, an importance and a mode of sharing. */
export function AddNotecreen(props: ScreenProps<'AddNote'>) {
  const categories = useCommonSelector(({ patient }) => patient.newsCategories);
  // The argument is true only while the store holds no categories, which is also the condition for
  // showing the retry notice.
  const load = useNewsCategories(categories.length === 0);
  const circle = useCommonSelector(({ patient }) => patient.patientHabilitations);
  const [isEnriched, setIsEnriched] = useState(false);
  const [text, setText] = useState('');
  const [title, setTitle] = useState('');
  const [categoryId, setCategoryId] = useState<number>();
  const [importance, setImportance] = useState(0);
  const [sharing, setSharing] = useState<ShareStatus>('Public');
  // Remembers that the mode of sharing was set by hand, since 'Public' alone can't tell a choice
  // from the initial value.
  const [isSharingChosen, setIsSharingChosen] = useState(false);
  const [people, setPeople] = useState<SharedPerson[]>([]);

  // Importance and sharing don't count as unsaved work, because they have values from the start
  // and a category changes them by itself.
  useUnsavedWork(() => Boolean(text || title || categoryId || people.length));

  // Applies a category and its defaults. An unknown value changes nothing. A missing default keeps
  // the current value, but a DefaultAlertLevel of 0 does replace it, because ?? passes over null
  // and undefined only. The importance is overwritten even if it was set by hand, while the
  // sharing is kept once its author has chosen it: after a press on 'Public', a category with
  // 'Privé' leaves 'Public'.
  const chooseCategory = (value: Id) => {
    const category = categories.find(({ Value }) => isSameId(Value, value));
    if (!category) return;
    setCategoryId(category.Value);
    setImportance(category.DefaultAlertLevel ?? importance);
    if (!isSharingChosen) setSharing(category.DefaultShareStatus ?? sharing);
  };

  const send = (patientId: Id) => {
    // The method can be taken off its instance because it is an arrow function in a field and
    // doesn't use this.
    const { createPatientNewsCahierLiaison: create } = new NewsService();
    const ids = people.map((person) => person.Id);
    // A plain note passes only its text, so a title, category or people entered before the switch
    // was turned off aren't sent with it.
    return isEnriched ? create(patientId, text, importance, categoryId, sharing, title, ids) : create(patientId, text);
  };
  // The field cuts what is typed, but not the text of an enriched note that has become a plain one.
  const isTooLong = !isEnriched && text.length > LONGEST_PLAIN_NOTE;
  // A note that is shared with nobody is hidden from the whole care circle.
  const isComplete = text && title && categoryId && (sharing !== 'Partagé' || people.length > 0);
  // The length is checked first and only for a plain note: 1000 characters pass, 1001 give the
  // message. An enriched note has no limit here but needs its required fields. In both refusals
  // submit isn't called, so the form stays open with its content.
  usePatientSubmit(props, {
    validate: (submit) => {
      if (isTooLong) return showToast(TOO_LONG);
      return isEnriched && !isComplete
        ? showToast('Merci de compléter les champs requis')
        : submit({ name: 'createNote', creates: true, refreshes: 'notesRefresh', send, closes: true });
    },
  });

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={commonStyles.container}>
      {categories.length === 0 && load.status === 'failed' && (
        <RetryNotice text="Les catégories de notes n’ont pas pu être chargées." onRetry={load.reload} />
      )}
      {categories.some(({ CanWrite }) => CanWrite) && (
        <View style={commonStyles.whiteBlock}>
          <SwitchRow label="Note enrichie ?" value={isEnriched} onChange={setIsEnriched} />
        </View>
      )}
      {isEnriched && (
        <View style={commonStyles.whiteBlock}>
          <InputComponent title="Titre *" value={title} onChange={setTitle} />
          <PickerComponent
            label="Catégorie *"
            placeholder="Catégorie *"
            listItem={categories.map(({ Value, Label }) => ({ Value, Label: Label ?? '' }))}
            selectedValue={categoryId}
            returnSelected={chooseCategory}
            touchableArrow
          />
          <SmallPickerComponent
            title="Importance *"
            list={importanceOptions}
            selectedValue={importance}
            onChangeValue={({ value }) => setImportance(value)}
          />
        </View>
      )}
      <View style={commonStyles.whiteBlock}>
        <InputComponent
          title={isEnriched ? 'Note personnalisée *' : 'Note personnalisée'}
          value={text}
          onChange={setText}
          numberOfLines={isEnriched ? 6 : 12}
          maxLength={isEnriched ? undefined : LONGEST_PLAIN_NOTE}
          validity={!isTooLong}
          errorMessage={TOO_LONG}
        />
      </View>
      {isEnriched && (
        <View style={commonStyles.whiteBlock}>
          <SharingBlock
            title="Partage *"
            mode={sharing}
            onModeChange={(mode) => {
              // This is set even when the mode equals the current one, so confirming 'Public' also
              // protects it from the default of the next category.
              setIsSharingChosen(true);
              setSharing(mode);
            }}
            candidates={toSharedUsers(circle)}
            people={people}
            onPeopleChange={setPeople}
          />
        </View>
      )}
    </ScrollView>
  );
}
