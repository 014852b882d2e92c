import { StyleSheet, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { InputPhoneNumberComponent } from '@/ui/fields/InputPhoneNumberComponent';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { fill, row } from '@/ui/styles/shared';
import { typesPhone } from '../../patient/constants';
import type { PatientPhone } from '../../services/PatientService.types';

type PhoneValues = Pick<PatientPhone, 'Number' | 'Type'>;

const PHONE_ICONS = new Map<string, GlyphName>([
  ['domicile', 'home'],
  ['bureau', 'building'],
  ['mobile', 'mobile-alt'],
  ['fax', 'fax'],
]);

export const getPhoneIcon = (type: string | null | undefined): GlyphName =>
  PHONE_ICONS.get(type?.toLowerCase() ?? '') ?? 'phone';

interface PhoneFieldsProps {
  phone: PhoneValues;
  /** Called with the changed field only. */
  onChange: (changes: PhoneValues) => void;
  validNumber: boolean;
  disabled?: boolean;
}

/** The fields for the type and the number of a phone. */
export function PhoneFields({ phone, onChange, validNumber, disabled }: PhoneFieldsProps) {
  return (
    <>
      <View style={styles.type}>
        <Glyph
          name={getPhoneIcon(phone.Type)}
          solid
          size={25}
          color={phone.Type ? COLORS.SECONDARY_COLOR : COLORS.DANGER_COLOR}
        />
        <View style={fill}>
          <PickerComponent
            label="Type de téléphone"
            placeholder="Choisir un type"
            listItem={typesPhone}
            selectedValue={phone.Type}
            enabled={!disabled}
            touchableArrow
            returnSelected={(type) => onChange({ Type: String(type) })}
          />
        </View>
      </View>
      <InputPhoneNumberComponent
        title="Numéro"
        value={phone.Number}
        disabled={disabled}
        validity={validNumber}
        errorMessage="Veuillez entrer un numéro de téléphone valide"
        onChange={(number) => onChange({ Number: number })}
      />
    </>
  );
}

const styles = StyleSheet.create({ type: { ...row, alignItems: 'center', marginTop: 10, marginLeft: 15 } });
