import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isEditUserProfileContact } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { IconButton } from '@/ui/buttons/IconButton';
import { Loaded } from '@/ui/load/Loaded';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, BORDER_GREY, row, WHITE } from '@/ui/styles/shared';
import { SectionTitle } from '../identity/blocks/formParts';
import { UserService } from '../services/UserService';
import { getProfileSections, type ProfileSection } from './profile.rules';
import { isReferentAmong } from './relations/relations.rules';
import { useRelations } from './relations/useRelations';
import { useAccount } from './useAccount';

export function ProfileInfoComponent() {
  const { connectedId } = useAccount();
  const isOpenToAll = useCommonSelector(isEditUserProfileContact);
  const isReferent = isReferentAmong(useRelations(true).value ?? [], connectedId);
  const load = useLoad({
    name: 'GetUserProfile',
    ask: async () => (await new UserService().GetUserProfile()).data || undefined,
    refreshOn: 'userProfileRefresh',
  });

  const edit = () => NavigationService.navigate({ name: 'ProfilContactEdit', params: { isReferent } });

  return (
    <Loaded load={load} failed="Le profil n’a pas pu être chargé.">
      {(profile) => (
        <ScrollView style={styles.page}>
          {getProfileSections(profile).map((section) => (
            <Section
              key={section.title}
              section={section}
              onEdit={section.isContact && (isOpenToAll || isReferent) ? edit : undefined}
            />
          ))}
        </ScrollView>
      )}
    </Loaded>
  );
}

function Section({ section: { icon, title, rows, chips }, onEdit }: { section: ProfileSection; onEdit?: () => void }) {
  return (
    <View>
      <SectionTitle icon={icon} title={title}>
        {onEdit && (
          <IconButton label="Modifier les coordonnées" name="edit" color={COLORS.PRIMARY_COLOR} onPress={onEdit} />
        )}
      </SectionTitle>
      {rows?.map(([label, value]) => (
        <Text key={label} style={styles.row}>
          <Text style={styles.label}>{label}</Text> {value}
        </Text>
      ))}
      {chips && (
        <View style={styles.chips}>
          {chips.map((chip, index) => (
            <Text key={index} style={styles.chip}>
              {chip}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: WHITE },
  row: {
    paddingVertical: 10,
    paddingHorizontal: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: BORDER_GREY,
    fontSize: 15,
    color: BLACK,
  },
  label: { fontWeight: 'bold' },
  chips: { ...row, flexWrap: 'wrap', gap: 8, paddingVertical: 10, paddingHorizontal: 15 },
  chip: {
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 15,
    overflow: 'hidden',
    color: BLACK,
    backgroundColor: `${COLORS.PRIMARY_COLOR}33`,
  },
});
