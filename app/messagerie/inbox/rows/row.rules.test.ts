/*
 * Checks the texts of a row: mentions in its subtitle, the titles on its first line and the
 * sentence for screen readers. Each case builds a row from one read, undelegated-looking default
 * and overrides only the fields it is about.
 */
import type { ConversationLight } from '@/api/conversation.types';
import { describeRow, getRowView, getSousTitre, getTitres } from './row.rules';

const row = (fields: Partial<ConversationLight> = {}): ConversationLight => ({
  idConversation: 5,
  source: 'Chat',
  type: 'Conversation',
  idTechPsDelegant: '7',
  titre: 'Dr Brume',
  date: '2024-06-20T08:00:00Z',
  estLue: true,
  ...fields,
});

test('the text names whom it mentions', () => {
  const destinataires = [
    { idTechPs: 12, prenom: 'Anne', nom: 'Brume' },
    { idTechPs: '123', libelle: 'Dr Tisane' },
    { email: 'sans@compte.example' },
  ];
  // Ids 12 and 123 share a beginning, so a match on part of an id would show up here. One is a
  // number and the other a string, and 9 belongs to nobody, so its tag stays as written.
  const sousTitre = '@tagps_everyone : @tagps_123 remplace @tagps_12, pas @tagps_9';
  expect(getSousTitre(row({ destinataires, sousTitre }))).toBe('tous : Dr Tisane remplace Anne Brume, pas @tagps_9');
  expect(getSousTitre(row())).toBe('');
});

const listeDelegants = [{ idTechPs: '7', libelle: 'Dr Brume', emailMSS: null }];
const letter = { nomDocument: 'lettre.pdf', libelleTypePiece: 'Courrier de sortie', idLocalDoc: 1 };

// Documents replace the title only for some types: a conversation keeps its title despite the
// letter, and a `Courrier` without documents falls back to it. A document with only an id gets the
// waiting text, and all five results are kept.
test.each([
  ['Conversation', [letter], false, ['Dr Brume']],
  ['Brouillon', undefined, false, ['Brouillon']],
  ['Courrier', undefined, false, ['Dr Brume']],
  ['Courrier', [letter], false, ['lettre.pdf']],
  ['Courrier', [letter, { idLocalDoc: 2 }], true, ['Courrier de sortie', 'Document en cours de traitement…']],
  ['Resultat', Array(5).fill(letter), false, Array(5).fill('lettre.pdf')],
])('the first line of a row of type %s', (type, documents, isByType, expected) => {
  expect(getTitres(row({ type }), documents, isByType)).toEqual(expected);
});

test('one sentence says what the eye sees, the urgent first', () => {
  const letterOfPatient = row({
    type: 'Courrier',
    estLue: false,
    indicateursNonLu: { Important: true, question: true },
    patientIppr: '0042',
    patientLibelle: 'Jeanne ORVAL',
    aTraiter: true,
    sousTitre: 'Dr Tisane',
  });
  // The user is 8 and the row belongs to '7', so it counts as delegated and the sentence ends with
  // the name of that inbox's owner.
  const settings = { idTechPs: 8, listeDelegants, isByType: false, isMuteAvailable: true };
  const view = getRowView(letterOfPatient, [letter], settings);
  expect(describeRow(letterOfPatient, view, '08:00')).toBe(
    'non lu, important, question posée, courrier, lettre.pdf, 08:00, Dr Tisane, Jeanne ORVAL, à traiter, boîte de Dr Brume',
  );
  // Here the row is the user's own, so no inbox is named, and the empty date leaves no stray
  // comma.
  const own = row({ idTechPsDelegant: 8, mutee: true });
  expect(describeRow(own, getRowView(own, undefined, settings), '')).toBe('Dr Brume, notifications désactivées');
  // The row is still muted, but with the switch off the sentence no longer says so.
  const unmuted = getRowView(own, undefined, { ...settings, isMuteAvailable: false });
  expect(describeRow(own, unmuted, '')).toBe('Dr Brume');
});
