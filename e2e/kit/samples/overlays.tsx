import { useState } from 'react';
import { Text, TextInput } from 'react-native';

import { showErrorToast } from '@/core/store/failureActions';
import { setActionSheetParams, setGlobalAlert, setIsModalAlertVisible, setToastMessage } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import { showForAWhile } from '@/core/store/toasts';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { UpdateQuestion } from '@/ui/overlays/UpdateQuestion';
import type { Samples } from './Samples';
import { Trigger } from './Trigger';

function Toasts() {
  const dispatch = useCommonDispatch();
  return (
    <>
      <Trigger
        label="Message"
        onPress={() => showForAWhile(dispatch, 'Votre message a bien été envoyé.', setToastMessage)}
      />
      <Trigger
        label="Message d’erreur"
        onPress={() => void dispatch(showErrorToast('Une erreur est survenue lors de l’envoi du message.'))}
      />
    </>
  );
}

function ActionSheets() {
  const dispatch = useCommonDispatch();
  const [answer, setAnswer] = useState('aucune');
  return (
    <>
      <Trigger
        label="Question"
        onPress={() =>
          dispatch(
            setActionSheetParams({
              option: 'Supprimer',
              title: 'Voulez-vous supprimer cette adresse ?',
              callback: () => setAnswer('oui'),
              onCancel: () => setAnswer('non'),
            }),
          )
        }
      />
      <Text>{`Réponse : ${answer}`}</Text>
    </>
  );
}

function GlobalAlerts() {
  const dispatch = useCommonDispatch();
  const show = (color: string | null) => {
    dispatch(
      setGlobalAlert({
        title: '<p>Maintenance ce soir</p>',
        description: 'Le service sera <b>interrompu</b> de 22 h à 23 h.<br>Merci de votre patience.',
        color,
      }),
    );
    dispatch(setIsModalAlertVisible(true));
  };
  return (
    <>
      <Trigger label="Alerte globale" onPress={() => show(null)} />
      <Trigger label="Alerte globale jaune" onPress={() => show('alert bg-warning text-dark')} />
    </>
  );
}

function Modals() {
  const dispatch = useCommonDispatch();
  const [isShown, setIsShown] = useState(false);
  const [text, setText] = useState('');
  return (
    <>
      <Trigger label="Fenêtre" onPress={() => setIsShown(true)} />
      <ModalComponent showModal={isShown} closeModal={() => setIsShown(false)} title="Motif de l’annulation">
        <TextInput aria-label="Motif" placeholder="Motif" value={text} onChangeText={setText} style={{ height: 44 }} />
        <Trigger label="Échouer" onPress={() => void dispatch(showErrorToast('L’annulation a échoué.'))} />
        <Trigger
          label="Demander"
          onPress={() =>
            dispatch(
              setActionSheetParams({
                option: 'Confirmer',
                title: 'Voulez-vous annuler ce rendez-vous ?',
                callback: () => setIsShown(false),
              }),
            )
          }
        />
      </ModalComponent>
    </>
  );
}

function Updates() {
  const [isShown, setIsShown] = useState(false);
  return (
    <>
      <Trigger label="Nouvelle version" onPress={() => setIsShown(true)} />
      {isShown && <UpdateQuestion storeUrl="https://magasin.example/kalyra" onClose={() => setIsShown(false)} />}
    </>
  );
}

export const OVERLAYS: Samples = {
  title: 'Au-dessus des écrans',
  items: {
    ToastComponent: Toasts,
    ActionSheetComponent: ActionSheets,
    ModalAlertComponent: GlobalAlerts,
    ModalComponent: Modals,
    UpdatePopup: Updates,
  },
};
