import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { InputComponent } from '@/ui/fields/InputComponent';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { fill, row } from '@/ui/styles/shared';
import { consentRepresententPicker } from '../../patient/constants';
import { generatePatientIdentificationFields } from '../../patient/identity.rules';
import { Caption, FormSwitch } from './formParts';
import type { IdentityForm } from './identityForm.rules';

const OTHER = 'Autre';

interface ConsentFieldsProps {
  form: Pick<IdentityForm, 'identity' | 'validity' | 'change'>;
  labels?: { consentValid: string; consentTo: string };
  /** Shows who gave the consent without letting it be changed, for an existing record. */
  isRepresentativeFixed?: boolean;
  /** Shown beside the switch. */
  help?: ReactNode;
}

export function ConsentFields({ form, labels, isRepresentativeFixed, help }: ConsentFieldsProps) {
  const { identity, validity, change } = form;
  const { consentValid, consentTo } = labels ?? generatePatientIdentificationFields();
  const representative = identity.ConsentRepresentative;
  const isFreeText =
    Boolean(representative) && !consentRepresententPicker.some(({ Value }) => Value === representative);

  return (
    <>
      <View style={styles.line}>
        <View style={fill}>
          <FormSwitch
            label={consentValid}
            validity={validity.consentValid}
            value={identity.IsConsenting}
            onChange={(IsConsenting) => change({ IsConsenting })}
          />
        </View>
        {help}
      </View>
      {identity.IsConsenting ? (
        <>
          <Caption text={consentTo} valid={validity.consentRepresentativeValid} />
          <PickerComponent
            label={consentTo}
            placeholder="Sélectionner"
            canSelectPlaceholder
            touchableArrow
            listItem={consentRepresententPicker}
            selectedValue={isFreeText ? OTHER : representative}
            enabled={!isRepresentativeFixed}
            returnSelected={(value) =>
              change({
                ConsentRepresentative: String(value),
                ...(identity.ConsentRepresentativeOther && { ConsentRepresentativeOther: '' }),
              })
            }
          />
          {isFreeText && <InputComponent title="Autre (précisez)" value={representative} disabled />}
          {representative === OTHER && (
            <InputComponent
              title="Autre (précisez)"
              value={identity.ConsentRepresentativeOther}
              onChange={(ConsentRepresentativeOther) => change({ ConsentRepresentativeOther })}
            />
          )}
        </>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ line: { ...row, alignItems: 'center', marginVertical: 5 } });
