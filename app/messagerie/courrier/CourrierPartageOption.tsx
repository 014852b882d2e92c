import { useState } from 'react';

import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import { CheckboxWithInfoTooltip } from '../creation/CheckboxWithInfoTooltip';
import { useWorkflow } from '../creation/useWorkflow';
import {
  setCourrierSendToQsl,
  setCourrierShareToPatientFolder,
  setCourrierShareToPsSoftware,
} from '../workflow/shareActions';
import { QslAccountModal } from './QslAccountModal';

/** Offers further destinations for the letter, as far as the server has switched them on. */
export function CourrierPartageOption() {
  const dispatch = useCommonDispatch();
  const configuration = useCommonSelector(getConfigurationFrontSelector);
  const share = useWorkflow('share');
  const hide = useWorkflow('hide');
  const patient = useWorkflow('patient');
  const [isAsking, setIsAsking] = useState(false);
  const [isAccountMissing, setIsAccountMissing] = useState(false);
  const { isOrlisse, logicielMetier } = configuration?.workflows?.courrierShareOptions ?? {};

  const togglePortal = async () => {
    setIsAsking(true);
    const { payload } = await dispatch(setCourrierSendToQsl());
    setIsAccountMissing(payload === true);
    setIsAsking(false);
  };

  return (
    <>
      {Boolean(configuration?.documents?.shareToPatientFolder) && (
        <CheckboxWithInfoTooltip
          label={`Partager sur le dossier régional ${configuration?.patient?.patientAppName ?? ''}`}
          isChecked={Boolean(share?.toPatientFolder)}
          isDisabled={hide?.includes('toPsSoftware')}
          toolTipTitle="Permet de partager le document dans le dossier du patient"
          onChange={() => dispatch(setCourrierShareToPatientFolder())}
        />
      )}
      {isOrlisse && (
        <CheckboxWithInfoTooltip
          label="Partager sur Orlisse"
          isChecked={Boolean(share?.sendToQsl)}
          isDisabled={!patient || isAsking}
          toolTipTitle={patient ? 'Envoyer une copie au dossier patient' : 'Merci de sélectionner le patient'}
          onChange={() => void togglePortal()}
        />
      )}
      {logicielMetier?.showCheckbox && (
        <CheckboxWithInfoTooltip
          label="Envoyer une copie dans mon logiciel métier"
          isChecked={Boolean(share?.toPsSoftware)}
          toolTipTitle="Envoi d'un courrier à soi-même"
          onChange={() => dispatch(setCourrierShareToPsSoftware())}
        />
      )}
      <QslAccountModal isDisplayed={isAccountMissing} closeModal={() => setIsAccountMissing(false)} />
    </>
  );
}
