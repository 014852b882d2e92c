import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, BORDER_GREY, fill, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { getProfession } from '../directory/person.rules';
import type { Habilitation } from '../services/HabilitationService.types';
import { LEGAL_PERSON } from './circle.rules';
import { getMemberKind } from './memberKind';

/** A member in the card of the care circle. An organisation also opens its details. */
export function CircleMember({ entry, hasDetails }: { entry: Habilitation; hasDetails: boolean }) {
  const { icon, label, isSolid } = getMemberKind(entry);
  const { Name, Roles, User, IsHabilite } = entry;
  const profession = getProfession(User);
  const details = hasDetails ? describeHabilitation(entry, label) : undefined;
  const absence = User?.IsCurrentlyAway && (User.AwayStatusMessage || 'Absent');

  const content = (
    <>
      <View style={styles.icon}>
        {icon && <Glyph name={icon} solid={isSolid} size={25} color={IsHabilite ? '#4dbd74' : BLACK} />}
      </View>
      <View style={fill}>
        <Text style={styles.name}>{Name}</Text>
        {Roles?.map((role, index) => (
          <Text key={index} style={styles.italic}>
            {role.Libelle}
          </Text>
        ))}
        {!!profession && <Text>{profession}</Text>}
        {details && (
          <>
            <Text>
              {details.access}
              {!!details.remark && (
                <Text style={[styles.italic, entry.BrisDeGlace ? styles.danger : styles.own]}> {details.remark}</Text>
              )}
            </Text>
            {!!details.description && <Text>{details.description}</Text>}
            {!!details.creation && <Text>{details.creation}</Text>}
          </>
        )}
        {!!absence && (
          <Text numberOfLines={hasDetails ? undefined : 1} style={[styles.italic, styles.danger]}>
            {absence}
          </Text>
        )}
      </View>
    </>
  );

  if (entry.Type !== LEGAL_PERSON) return <View style={styles.line}>{content}</View>;
  return (
    <Touchable
      label={[
        Name,
        ...(Roles ?? []).map(({ Libelle }) => Libelle),
        profession,
        ...Object.values(details ?? {}),
        absence,
      ]}
      onPress={() => NavigationService.navigate({ name: 'StructureHabilitation', params: { line: entry } })}
      style={styles.line}
    >
      {content}
    </Touchable>
  );
}

/** In the order in which the card shows it. */
function describeHabilitation(entry: Habilitation, kind: string) {
  const { IsHabilite, Type, BrisDeGlace, UserId, CreatorId, Description, CreationDate } = entry;
  const isFeminine = (Type ?? 0) >= LEGAL_PERSON;
  const ownAccess = isSameId(UserId, CreatorId) ? '(Auto-habilitation)' : undefined;
  return {
    access: `${kind} ${IsHabilite ? 'habilité' : 'non habilité'}${isFeminine ? 'e' : ''}`,
    remark: BrisDeGlace ? '(Accès bris de glace)' : ownAccess,
    description: Description,
    creation: CreationDate && `Créée le ${FilterDatePatientSlash(CreationDate)}`,
  };
}

const styles = StyleSheet.create({
  line: {
    ...row,
    alignItems: 'center',
    minHeight: TOUCH_SIZE,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: BORDER_GREY,
  },
  icon: { alignItems: 'center', width: 36, marginRight: 10 },
  name: { fontSize: 15, fontWeight: 'bold' },
  italic: { fontStyle: 'italic' },
  danger: { color: COLORS.DANGER_COLOR },
  own: { color: COLORS.PRIMARY_COLOR },
});
