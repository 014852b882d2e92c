import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { SpokenText } from '../spoken/SpokenText';

/** Says under a field that a text was too long for it. */
export const CutNotice = ({ limit }: { limit: number }) => (
  <SpokenText style={styles.notice}>
    {`Le texte saisi n’a pas été gardé en entier : ce champ est limité à ${limit} caractères.`}
  </SpokenText>
);

const styles = StyleSheet.create({ notice: { color: COLORS.DANGER_COLOR } });
