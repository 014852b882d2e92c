import { type ReactNode, useEffect, useEffectEvent } from 'react';

import { useCommonSelector } from '@/core/store/hooks';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { pieceIDPicker } from '../../patient/constants';
import { AddPIDComponent, type ExistingPatient } from './AddPIDComponent';
import { Caption, FormSwitch, Notice } from './formParts';
import { type IdentityForm, NO_DOCUMENT } from './identityForm.rules';

const VALIDATED_BY_REGION = 'IDENTITÉ VALIDÉ PAR LE RÉFÉRENTIEL RÉGIONAL';
const PROOF_TYPE = "Type de pièce d'identité *";

const FLAGS = [
  ['IsHomonym', 'Identité homonyme'],
  ['IsDoubtful', 'Identité douteuse'],
  ['IsFictive', 'Identité fictive'],
] as const;

interface ProofFieldsProps {
  form: IdentityForm;
  /** The stored patient. His identity can be marked as verified, but not the other way round. */
  existing?: ExistingPatient;
  /** Shown below the document. */
  children?: ReactNode;
}

/** Marks an identity as verified, with the kind of document that proves it. */
export function ProofFields({ form, existing, children }: ProofFieldsProps) {
  const { identity, validity, change } = form;
  const isVerified = Boolean(identity.IsIDCardValidated);
  const isRegional = identity.IDCardType === VALIDATED_BY_REGION;

  // A later step of the creation may delete the document that was added here. The platform would refuse its key.
  const isDocumentDeleted = useCommonSelector(({ patient }) =>
    patient.deletedIdentityDocuments.includes(identity.IdentityCardFileKey ?? ''),
  );
  const forgetDocument = useEffectEvent(() => change(NO_DOCUMENT));
  useEffect(() => {
    if (isDocumentDeleted) forgetDocument();
  }, [isDocumentDeleted]);

  return (
    <>
      <FormSwitch
        label="Vérification d'une pièce d'identité"
        value={isVerified}
        disabled={isVerified && Boolean(existing)}
        onChange={(IsIDCardValidated) => change({ IsIDCardValidated })}
      />
      {isVerified && <Caption text={PROOF_TYPE} valid={validity.IDCardValid} />}
      {isVerified && isRegional && <Notice text="Identité validée par le SRIR" />}
      {isVerified && !isRegional && (
        <>
          <PickerComponent
            label={PROOF_TYPE}
            placeholder="Sélectionner"
            canSelectPlaceholder
            touchableArrow
            listItem={pieceIDPicker}
            selectedValue={identity.IDCardType}
            enabled={!identity.IdentityCardFileKey}
            returnSelected={(type) => change({ IDCardType: String(type) })}
          />
          <AddPIDComponent form={form} existing={existing} />
          {children}
        </>
      )}
    </>
  );
}

export function SpecialCaseFields({ form: { identity, change } }: { form: IdentityForm }) {
  return FLAGS.map(([key, label]) => (
    <FormSwitch key={key} label={label} value={identity[key]} onChange={(isOn) => change({ [key]: isOn })} />
  ));
}
