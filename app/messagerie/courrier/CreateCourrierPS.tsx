import { StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { ChoixDelegantNewConv } from '../creation/ChoixDelegantNewConv';
import { CreationFrame } from '../creation/CreationFrame';
import { DestinatairesNewConv } from '../creation/DestinatairesNewConv';
import { EndScreenButton } from '../creation/EndScreenButton';
import { SelectPatient } from '../creation/SelectPatient';
import { useWorkflow } from '../creation/useWorkflow';
import { sendCourrierPro } from '../envoi/sendCreation';
import { pickAndSelectDocuments } from '../workflow/addFichiers';
import { CourrierPartageOption } from './CourrierPartageOption';
import { FichierCourrier } from './FichierCourrier';

/** A letter: documents about one patient, each with its type and its date. */
export function CreateCourrierPS() {
  const dispatch = useCommonDispatch();
  const destinataires = useWorkflow('destinataires');
  const documents = useWorkflow('documents');
  const hide = useWorkflow('hide');

  return (
    <CreationFrame
      type="create-courrier-ps"
      bottom={<EndScreenButton label="Envoyer" onClick={() => void dispatch(sendCourrierPro())} />}
    >
      <ChoixDelegantNewConv />
      {!hide?.includes('destinataires') && <DestinatairesNewConv destinataires={destinataires} />}
      <SelectPatient />
      <CourrierPartageOption />
      <AddDocumentButton />
      {documents?.map((doc) => (
        <FichierCourrier key={doc.idTemp} doc={doc} />
      ))}
    </CreationFrame>
  );
}

function AddDocumentButton() {
  const dispatch = useCommonDispatch();
  return (
    <Touchable
      label="Ajouter une pièce jointe"
      onPress={() => void dispatch(pickAndSelectDocuments())}
      style={styles.add}
    >
      <Glyph name="paperclip" size={16} color={COLORS.PRIMARY_DARKER_COLOR} />
      <Text style={styles.caption}>AJOUTER UNE PIÈCE JOINTE</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  add: {
    ...row,
    ...middle,
    gap: 10,
    minHeight: TOUCH_SIZE,
    margin: 10,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: COLORS.PRIMARY_DARKER_COLOR,
    backgroundColor: WHITE,
  },
  caption: { fontWeight: 'bold', color: BLACK },
});
