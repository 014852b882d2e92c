import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { getIconForSexe, nameSexe } from '@/core/helpers/patients';
import { Glyph } from './Glyph';

interface IconSexeProps extends Omit<ComponentProps<typeof Glyph>, 'name'> {
  code: string | null | undefined;
}

/** A patient's sex. A control around it has a label of its own, which needs `nameSexe`. */
export function IconSexe({ code, ...glyph }: IconSexeProps) {
  return (
    <View role="img" accessible accessibilityLabel={nameSexe(code)}>
      <Glyph name={getIconForSexe(code)} {...glyph} />
    </View>
  );
}
