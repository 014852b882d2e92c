import { useState } from 'react';
import { Text } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { COLORS } from '@/core/config/colors';
import { IconButton } from '@/ui/buttons/IconButton';
import { ModalComponent } from '@/ui/overlays/ModalComponent';

function writeTerms(): string {
  const { appName, publicSite = '', supportEmail = '' } = getAppConfig().messages;
  const terms = [
    `${appName} est un outil à visée collaborative.`,
    'Les données du patient sont hébergées chez un hébergeur certifié de santé.',
    'Les données médicales recueillies sont mises à disposition des membres du cercle de soins, définis par le patient ou par tout professionnel utilisateur de la solution. ',
    `Le patient est informé que tout professionnel peut accéder au dossier ${appName} en cas d'urgence.`,
    `Ces informations sont également mises à disposition sur le site ${publicSite}`,
  ];
  return [
    "Le patient doit être informé dès que possible des conditions d'utilisation suivantes :",
    ...terms.map((term) => `    • ${term}`),
    `    À tout moment, le patient peut faire valoir l'ensemble de ses droits, et notamment le droit d'opposition en contactant ${supportEmail}`,
  ].join('\n\n');
}

/** Explains what the patient must be told, in editions that presume his consent. */
export function PatientInformationHelp() {
  const [isShown, setIsShown] = useState(false);
  return (
    <>
      <IconButton
        label="Information patient"
        name="question-circle"
        color={COLORS.INFO_COLOR}
        onPress={() => setIsShown(true)}
      />
      <ModalComponent title="Information patient" showModal={isShown} closeModal={() => setIsShown(false)}>
        <Text>{writeTerms()}</Text>
      </ModalComponent>
    </>
  );
}
