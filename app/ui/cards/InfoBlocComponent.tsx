import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { fill, row, WHITE } from '../styles/shared';

export enum TypeInfoBloc {
  INFO = 'info',
  SUCCESS = 'success',
  WARNING = 'warning',
  DANGER = 'danger',
  CUSTOM = 'custom',
}

interface Look {
  iconName?: GlyphName;
  backgroundColor?: string;
  textColor?: string;
}

interface InfoBlocProps extends Look {
  text: string;
  /** With `CUSTOM` the caller gives icon and colours; every other type has its own. */
  type?: TypeInfoBloc;
  style?: StyleProp<ViewStyle>;
}

const PLAIN: Look = { backgroundColor: '#fff', textColor: COLORS.PRIMARY_DARKER4_COLOR };
const LOOKS: Record<Exclude<TypeInfoBloc, TypeInfoBloc.CUSTOM>, Look> = {
  info: {
    iconName: 'info-circle',
    backgroundColor: `${COLORS.PRIMARY_COLOR}33`,
    textColor: COLORS.PRIMARY_DARKER4_COLOR,
  },
  success: { iconName: 'check-circle', backgroundColor: COLORS.SUCCESS_COLOR, textColor: WHITE },
  warning: { iconName: 'exclamation-circle', backgroundColor: COLORS.WARNING_COLOR, textColor: WHITE },
  danger: { iconName: 'exclamation-circle', backgroundColor: COLORS.DANGER_COLOR, textColor: WHITE },
};

/** A coloured banner with an icon and a text. */
export function InfoBlocComponent(props: InfoBlocProps) {
  const { text, type, style } = props;
  const look = type === TypeInfoBloc.CUSTOM ? props : ((type && LOOKS[type]) ?? PLAIN);
  const { iconName, backgroundColor, textColor } = look;
  return (
    <View role={type === TypeInfoBloc.DANGER ? 'alert' : undefined} style={[styles.block, { backgroundColor }, style]}>
      {iconName && <Glyph name={iconName} solid size={20} color={textColor} />}
      <Text style={[styles.text, { color: textColor }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { ...row, alignItems: 'center', gap: 5, padding: 10, borderRadius: 10 },
  text: { ...fill, fontSize: 14 },
});
