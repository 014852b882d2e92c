import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { AnnuaireZervService } from '@/auth/services/AnnuaireZervService';
import { getAppConfig } from '@/core/config/appConfig';
import { COLORS } from '@/core/config/colors';
import { _isInvitationSMS } from '@/core/config/featureSwitchboard';
import { showToast } from '@/core/GenericFunctions';
import { checkValidMobilePhone } from '@/core/helpers/phones';
import { readNames } from '@/core/helpers/typed';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonSelector } from '@/core/store/hooks';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { CheckRow } from '@/ui/checkbox/CheckRow';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { InputComponent } from '@/ui/fields/InputComponent';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { OfflineComponent } from '@/ui/frame/OfflineComponent';
import { BLACK, fill, row, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { getIdTechPs } from '../presence/presence.rules';
import { findMistake, type InvitationForm, isValidMail, readContactItem } from './invitation.rules';
import { useContactPicking } from './useContactPicking';

const PURPOSE = `Cette fonctionnalité vous permet d’envoyer un message à un professionnel pour lui proposer d’utiliser ${getAppConfig().messages.appName} et lui mettre à disposition toutes les informations nécessaires.`;
const BY_DIRECTORY =
  "Je ne connais pas les coordonnées du professionnel, envoyer l'invitation aux coordonnées renseignées dans l'annuaire";
const BY_HAND = 'Je connais les coordonnées du professionnel';

const EMPTY: InvitationForm = { nomComplet: '', mail: '', phone: '' };

/** Invites a colleague who has no account, or no longer uses it. */
export function InvitationColleagueScreen({ route }: ScreenProps<'InvitationColleague'>) {
  const selectedPs = route.params?.selectedPs;
  const idTechPs = useCommonSelector(({ userConnectionInfos }) => userConnectionInfos.idTechPs);
  const isOnline = useCommonSelector(({ globalStatus }) => globalStatus.hasInternetConnection);
  const isKeyboardShown = useCommonSelector(({ globalStatus }) => globalStatus.keyboardOpening);
  const [checked, setChecked] = useState(true);
  const [form, setForm] = useState(EMPTY);
  const { submit } = useSubmit();
  useUnsavedWork(() => Object.values(form).some(Boolean));

  const change = (changes: Partial<InvitationForm>) => setForm((last) => ({ ...last, ...changes }));
  const pickContact = useContactPicking((item) => change(readContactItem(item)));

  const isInDirectory = Boolean(selectedPs?.telephoneMobile || selectedPs?.email);
  const usesDirectory = checked && isInDirectory;

  const send = () => {
    // What was typed before the directory was chosen is no longer shown.
    const typed = usesDirectory ? EMPTY : readNames(form, ['nomComplet', 'mail']);
    const mistake = !usesDirectory && findMistake(typed);
    if (mistake) return showToast(mistake);
    return void submit({
      name: 'sendInvitationConfrere',
      creates: true,
      send: async () => {
        await AnnuaireZervService.sendInvitationConfrere({
          idTechPsIdentifie: idTechPs ?? '',
          idTechPsCible: selectedPs && getIdTechPs(selectedPs),
          ...typed,
          phone: typed.phone.replace(/[\s.]/g, ''),
        });
        return true;
      },
      success: "L'invitation a bien été envoyée",
      failure: "Une erreur s'est produite et l'invitation n'a pas été envoyée, veuillez réessayez.",
      closes: true,
    });
  };

  if (!isOnline) return <OfflineComponent />;
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
      <View style={styles.upper}>
        <InfoBlocComponent
          type={TypeInfoBloc.CUSTOM}
          text={PURPOSE}
          backgroundColor={COLORS.SECONDARY_COLOR}
          textColor={WHITE}
        />
        {isInDirectory ? (
          <View role="radiogroup">
            <CheckRow rounded label={BY_DIRECTORY} isOn={checked} onPress={() => setChecked(true)} />
            <CheckRow rounded label={BY_HAND} isOn={!checked} onPress={() => setChecked(false)} />
          </View>
        ) : (
          <Text style={styles.text}>
            Veuillez renseigner les coordonnées du professionnel que vous souhaitez inviter :
          </Text>
        )}
        {!usesDirectory && <Coordinates form={form} onChange={change} onContacts={pickContact} />}
      </View>
      {!isKeyboardShown && (
        <DefaultValidateButton label="Envoyer l'invitation" disabled={false} ignoreFetch onPressFn={send} />
      )}
    </ScrollView>
  );
}

interface CoordinatesProps {
  form: InvitationForm;
  onChange: (changes: Partial<InvitationForm>) => void;
  onContacts: () => void;
}

function Coordinates({ form, onChange, onContacts }: CoordinatesProps) {
  const hasSms = useCommonSelector(_isInvitationSMS);
  // One valid address or number is enough: the other field isn't marked as wrong then.
  const isReachable = isValidMail(form.mail) || (hasSms && checkValidMobilePhone(form.phone));
  const contactsButton = (
    <RoundButtonFontAwesome5Component
      label="Choisir dans mes contacts"
      name="address-book"
      size={22}
      color={WHITE}
      backgroundColor={COLORS.PRIMARY_COLOR}
      onPress={onContacts}
      style={styles.contacts}
    />
  );

  return (
    <View>
      <InputComponent
        title="Prénom et nom"
        kind="name"
        value={form.nomComplet}
        validity={form.nomComplet !== ''}
        onChange={(nomComplet) => onChange({ nomComplet })}
      />
      <View style={row}>
        <InputComponent
          title="Adresse email"
          kind="email"
          value={form.mail}
          validity={isReachable}
          errorMessage="Merci d'entrer un mail valide"
          onChange={(mail) => onChange({ mail })}
          containerStyle={fill}
        />
        {!hasSms && contactsButton}
      </View>
      {hasSms && (
        <>
          <Text style={[styles.text, styles.or]}>Ou</Text>
          <View style={row}>
            <InputPhoneNumberComponent
              title="Tél. Mobile"
              value={form.phone}
              validity={isReachable}
              errorMessage="Merci d'entrer un numéro de téléphone valide"
              onChange={(phone) => onChange({ phone })}
              containerStyle={fill}
            />
            {contactsButton}
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  content: { flexGrow: 1, gap: 15, padding: 15 },
  upper: { flexGrow: 1, gap: 15 },
  text: { fontSize: 15, color: BLACK },
  or: { fontWeight: 'bold', textAlign: 'center' },
  contacts: { alignSelf: 'flex-start', marginTop: 28 },
});
