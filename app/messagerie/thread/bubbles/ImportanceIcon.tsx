import { View } from 'react-native';

import { BLACK } from '../../../ui/styles/shared';
import { IconRedigerMessage } from '../composer/IconRedigerMessage';

const LABELS: Partial<Record<string, string>> = { Haute: 'Important', Question: 'Question' };

/** An ordinary message has none. */
export function ImportanceIcon({ importance = '' }: { importance?: string }) {
  const label = LABELS[importance];
  if (importance !== 'Haute' && importance !== 'Question') return null;
  return (
    <View role="img" accessible accessibilityLabel={label}>
      <IconRedigerMessage name={`importance${importance}`} width={20} height={20} fill={BLACK} />
    </View>
  );
}
