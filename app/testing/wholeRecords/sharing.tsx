/*
 * Sets up tests that star a document, rename it, or change with whom a form is shared. Two of the
 * components under test aren't screens, so small wrappers give them the properties they need. Both
 * document entries share one server answer and one set of expected values, which differ from the
 * document as it was tapped. People are picked by catching the navigation to the selection list
 * and calling its validation callback.
 */
import { fireEvent, screen } from '@testing-library/react-native';

import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/routes';
import { AddDocumentScreen } from '@/nimbra/documents/AddDocumentScreen';
import { DocumentLineComponent } from '@/nimbra/documents/DocumentLineComponent';
import { FormShareModeComponent } from '@/nimbra/forms/FormShareModeComponent';
import type { Attachment } from '@/nimbra/services/AttachmentService.types';
import type { PatientStep } from '@/nimbra/services/FormService.types';
import type { SelectableListParameters } from '@/ui/list/SelectableListScreen';
import type { Place } from './place';

/**
 * Presses at once, so entries have to wrap it in a function; otherwise it would run while the list
 * is being built, with nothing drawn.
 */
const press = (label: string | RegExp) => fireEvent.press(screen.getByLabelText(label));

/** Opens the list of those with whom something is shared, and ticks there what `edit` makes of them. */
const editPeople = (edit: (people: { Id: number }[]) => { Id: number }[]) => () => {
  // The selection list never opens: the mocked `push` only keeps its parameters, and the real one
  // is restored afterwards.
  const navigate = jest.spyOn(NavigationService, 'push').mockReturnValue();
  press('Liste des PS *');
  const [{ params }] = navigate.mock.lastCall as unknown as [{ params: SelectableListParameters }];
  // An absent selection counts as nobody, so `edit` always gets an array.
  params.validateFunction(edit((params.alreadySelectedList ?? []) as { Id: number }[]));
  navigate.mockRestore();
};

const DOCUMENT: Attachment = {
  Id: 5,
  FileKey: 'k',
  Label: 'Bilan',
  CategoryId: 2,
  CategoryLabel: 'Imagerie',
  CategoryIsWritable: true,
  ShareStatus: 'Public',
  EmissionDate: '2025-04-03T00:00:00',
};
/**
 * A colleague added a comment, moved the document from category 2 to 3 and went from `Public` to
 * sharing with user 11. Sending the tapped copy would make it public again.
 */
const answers = {
  GetAttachmentLightByPatientId: () => [
    { ...DOCUMENT, Comment: 'À jeun', CategoryId: 3, ShareStatus: 'Partagé', SharingUsersIdList: [11] },
  ],
};
/**
 * The request spells its field `SharingUserIdList`, unlike `SharingUsersIdList` in the record.
 * `Label` is left out, as one of the two entries changes it.
 */
const kept = { Comment: 'À jeun', CategoryId: 3, ShareStatus: 'Partagé', SharingUserIdList: [11] };

const DocumentLine = () => (
  <DocumentLineComponent doc={DOCUMENT} sendOption={null} isSelected={false} onPressLine={() => undefined} />
);

const FORM: PatientStep = { Id: 3, PatientId: 1, ShareStatus: 'Partagé', SharingUsersIdList: [11] };
const FormSharing = (props: ScreenProps<'FormDisplay'>) => <FormShareModeComponent {...props} form={FORM} hasRight />;

export const sharingPlaces: Place[] = [
  {
    place: 'the star of a document',
    sentTo: 'UpdateAttachement',
    isImmediate: true,
    Screen: DocumentLine,
    params: {},
    answers,
    // A pattern, since the label of the line may go on after the title. The line is pressed before
    // the star is looked for.
    change: () => press(/^Bilan/),
    save: () => press('Ajouter le document aux favoris'),
    kept: { ...kept, Label: 'Bilan' },
    changed: { IsFavorite: true },
  },
  {
    place: 'a document',
    sentTo: 'UpdateAttachement',
    Screen: AddDocumentScreen,
    params: { document: DOCUMENT },
    answers,
    change: () => fireEvent.changeText(screen.getByLabelText('Libellé *'), 'Bilan de mai'),
    save: 'validate',
    kept,
    changed: { Label: 'Bilan de mai' },
    stored: { Id: 5, Label: 'Bilan de mai' },
  },
  {
    place: 'the sharing of a form',
    sentTo: 'UpdatePatientStepStatusAndSharing',
    Screen: FormSharing,
    params: { isCreatingInShareStatus: true },
    answers: {
      // The form was opened with user 11 alone and now has 11 and 12. Adding 13 must send `[11,
      // 12, 13]`; starting from the opened form would shut out 12.
      GetPatientStepWorkflow: () => ({ ...FORM, SharingUsersIdList: [11, 12] }),
      // Only user 11 is listed here, yet 12 must stay in the request although no name is known for
      // him.
      HabilitationsForPatient: () => [{ Id: 1, Name: 'Dr Lys', User: { Id: 11 } }],
    },
    change: editPeople((people) => [...people, { Id: 13 }]),
    save: () => press('Sauvegarder'),
    kept: { shareStatus: 'Partagé', sharingUsersIdList: [11, 12] },
    changed: { sharingUsersIdList: [11, 12, 13] },
    stored: { Id: 3, SharingUsersIdList: [11, 12, 13] },
    putBack: editPeople((people) => people.filter(({ Id }) => Id !== 13)),
  },
];
