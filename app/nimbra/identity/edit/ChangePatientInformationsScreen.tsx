import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import type { ScreenProps } from '@/core/navigation/routes';
import { Touchable } from '@/ui/buttons/Touchable';
import { FABComponent } from '@/ui/fab/FABComponent';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { fill, TEXT_GREY } from '@/ui/styles/shared';
import { useOpenPatient } from '../../patient/useOpenPatient';
import type { Patient } from '../../services/PatientService.types';
import { useRights } from '../../user/rights';
import { ConsentFields } from '../blocks/ConsentFields';
import { FormButton, FormScroll, Note, Notice, SectionTitle } from '../blocks/formParts';
import { ProofFields, SpecialCaseFields } from '../blocks/ProofFields';
import { EmailField } from '../blocks/TraitFields';
import { isFrance } from '../fields/places.rules';
import { ModifyAddressComponent, ModifyPhonesComponent } from './ModifyContacts';
import { ModifyInformationsComponent } from './ModifyInformationsComponent';
import { RevokeConsent } from './RevokeConsent';
import { useEditedIdentity } from './useEditedIdentity';
import { useIdentityWrites } from './useIdentityWrites';

type Props = ScreenProps<'ChangeInformations'>;

const UNKNOWN_BIRTHPLACE =
  "La validation de la pièce d'identité n'est possible que si le pays et/ou la ville de naissance est déterminé";

export function ChangePatientInformationsScreen(props: Props) {
  const patient = useOpenPatient();
  return patient && <IdentityEditor screen={props} patient={patient} />;
}

function IdentityEditor({ screen, patient }: { screen: Props; patient: Patient }) {
  const { navigation } = screen;
  const can = useRights();
  const editing = useEditedIdentity(patient);
  const writes = useIdentityWrites(screen, patient, editing);

  const { form, stored, unknownCommune } = editing;
  const { BirthCountry, BirthCity, IsConsenting } = form.identity;
  const isBirthplaceUnknown =
    BirthCountry?.toUpperCase() === 'INCONNU' || (isFrance(BirthCountry) && BirthCity?.toUpperCase() === 'INCONNUE');
  const canCancelDeath = patient.DeathDeclarationDate || (patient.DeathDate && can.user('CanInputPatientDeath'));

  return (
    <View style={fill}>
      <FormScroll>
        <Fold icon="user" title="Identité" startsOpen>
          <ModifyInformationsComponent
            // An identity that a colleague has verified is locked.
            key={stored.IsIDCardValidated ? 'verified' : 'open'}
            form={form}
            unknownCommune={unknownCommune}
          />
        </Fold>
        <Fold icon="envelope" title="Coordonnées">
          <EmailField form={form} />
          <ModifyAddressComponent />
          <ModifyPhonesComponent patient={patient} />
        </Fold>
        <Fold icon="th-large" title="Validation">
          <ConsentFields form={form} isRepresentativeFixed />
          {IsConsenting && stored.IsConsenting ? (
            <RevokeConsent onConfirm={writes.cancelConsent} isBusy={writes.isSubmitting} />
          ) : null}
          {isBirthplaceUnknown ? (
            <Notice text={UNKNOWN_BIRTHPLACE} />
          ) : (
            <ProofFields
              form={form}
              existing={{ id: patient.Id, removeFileAndSave: () => writes.cancelIdentityVerification(true) }}
            >
              {can.file('CanDowngradePatientIdentityOutsideIns') && (
                <FormButton
                  label="Annuler la vérification"
                  color={COLORS.DANGER_COLOR}
                  onPress={() => writes.cancelIdentityVerification(false)}
                />
              )}
            </ProofFields>
          )}
          <SpecialCaseFields form={form} />
          {canCancelDeath ? (
            <FormButton
              label="Annuler la déclaration de décès"
              color={COLORS.DANGER_COLOR}
              onPress={writes.cancelDeath}
            />
          ) : (
            <FormButton label="Déclarer le décès" onPress={() => navigation.navigate('ReportDeath', {})} />
          )}
        </Fold>
        <Note text="* champs obligatoires" />
      </FormScroll>
      <FABComponent
        buttons={[
          {
            text: 'Ajouter une adresse',
            iconName: 'envelope',
            onPressFunction: () => navigation.navigate('ChangeAdress', { modify: false }),
          },
          {
            text: 'Ajouter un téléphone',
            iconName: 'phone',
            onPressFunction: () => navigation.navigate('ChangePhone', { modify: false }),
          },
        ]}
      />
    </View>
  );
}

interface FoldProps {
  icon: GlyphName;
  title: string;
  startsOpen?: boolean;
  children: ReactNode;
}

function Fold({ icon, title, startsOpen = false, children }: FoldProps) {
  const [isOpen, setIsOpen] = useState(startsOpen);
  return (
    <>
      <Touchable label={title} aria-expanded={isOpen} activeOpacity={0.6} onPress={() => setIsOpen(!isOpen)}>
        <SectionTitle icon={icon} title={title}>
          <Glyph name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={TEXT_GREY} />
        </SectionTitle>
      </Touchable>
      {isOpen && children}
    </>
  );
}
