import { useEffect, useState } from 'react';
import { Image, Text, View } from 'react-native';

import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { ChoiceRow } from '../look/controls';
import { useStyles, useTranslate } from '../look/hooks';
import { readChoices } from '../model/listValues';
import { enter, type FieldProps } from './fieldProps';

export function RadioListRN({ field, state, label }: FieldProps) {
  const styles = useStyles();
  const t = useTranslate();
  return (
    <View role="radiogroup" aria-label={label}>
      {readChoices(field).map((entry, index) => (
        <ChoiceRow
          key={index}
          label={t(entry.label) || entry.key}
          accessibilityHint={label}
          rounded
          checked={entry.key === state.currentValue}
          disabled={state.isReadOnly}
          onPress={() => enter(field, entry.key === state.currentValue ? '' : entry.key, 'RadioListRN')}
          style={styles.treviaRadioListRNTouchable}
        >
          <Picture uri={entry.image} text={t(entry.label)} />
        </ChoiceRow>
      ))}
    </View>
  );
}

/**
 * The picture of a choice. It is small until its size is known. If it can't be loaded, for instance without
 * network, the label is shown.
 */
function Picture({ uri, text }: { uri?: string; text: string }) {
  const styles = useStyles();
  const [size, setSize] = useState<{ width: number; height: number } | null>({ width: 30, height: 30 });

  useEffect(() => {
    if (!uri) return;
    Image.getSize(
      uri,
      (width, height) => {
        const scale = Math.min(1, 200 / width, 70 / height);
        setSize({ width: width * scale, height: height * scale });
      },
      () => {
        TreviaCommunicator.logWarning('RadioListRN - a picture is missing');
        setSize(null);
      },
    );
  }, [uri]);

  if (!uri || !size) return <Text style={styles.treviaRadioListRNText}>{text}</Text>;
  return <Image source={{ uri }} resizeMode="contain" style={[size, { marginVertical: 4 }]} />;
}
