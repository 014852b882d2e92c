import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { _isMSS, _isMSSMessages, _isSollicitationExpert } from '@/core/config/featureSwitchboard';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { MaterialGlyph, type MaterialGlyphName } from '@/ui/icons/MaterialGlyph';
import { Dialog } from '@/ui/overlays/Dialog';
import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { STATUT_CONNECTION } from '../constants';
import { getNameLine, joinDashed, type Personne } from '../lists/listes.rules';
import { getIdsNationaux } from './entry.rules';
import { IconFavori } from './IconFavori';
import { IconProfessionnels } from './IconProfessionnels';

interface DetailPSProps {
  ps: Personne;
  closeAction: () => void;
}

const SOLLICITATION = { backgroundColor: COLORS.SOLLICITATION_COLOR, colorText: BLACK };

/** Shows all that the directory knows of a professional or a service, over the list. */
export function DetailPS({ ps, closeAction }: DetailPSProps) {
  const showsExperts = useCommonSelector(_isSollicitationExpert);
  const hasMss = useCommonSelector(() => _isMSS() || _isMSSMessages());
  const name = getNameLine(ps);
  const absence = ps.statut === STATUT_CONNECTION.STATUT_ABSENT && (ps.messageAbsence || ps.libelleAbsence);

  return (
    <Dialog showModal label={`Fiche de ${name}`} closeModal={closeAction}>
      <View style={styles.header}>
        <IconFavori ps={ps} />
        <View style={fill}>
          <Text role="heading" style={styles.name}>
            {name}
          </Text>
          <Text style={styles.label}>{ps.specialite}</Text>
        </View>
        <Touchable label="Fermer" onPress={() => closeAction()} style={styles.close}>
          <MaterialGlyph name="close" size={20} color={BLACK} />
        </Touchable>
      </View>
      {absence ? <Text style={styles.absence}>{absence}</Text> : null}
      {ps.dematerialisation && (
        <BarLabelIcon
          libelle="Ce professionnel ne souhaite plus recevoir de courriers papier"
          backgroundColor={COLORS.PRIMARY_DARKER_COLOR}
          colorText={WHITE}
          prefixIcon="iconNoPaper"
        />
      )}
      {showsExperts && ps.teleExpert && (
        <BarLabelIcon libelle="Ce professionnel répond aux téléexpertises" prefixIcon="help" {...SOLLICITATION} />
      )}
      {ps.equipeResource && (
        <BarLabelIcon
          libelle="Cette structure est identifiée comme équipe ressource"
          prefixIcon="group-work"
          {...SOLLICITATION}
        />
      )}

      <LabelInfo label="Identifiants Nationaux" info={joinDashed(...getIdsNationaux(ps))} />
      <LabelInfo label="Identifiant National" info={ps.idNat} />
      {ps.activityAdresses?.length ? (
        <View style={styles.block}>
          <Text style={styles.label}>Adresses</Text>
          {ps.activityAdresses.map(({ NomSite, Voie, CodePostal, Ville }, index) => (
            <View key={index}>
              {NomSite ? <Text style={styles.info}>{NomSite}</Text> : null}
              <Text style={[styles.info, styles.indented]}>{joinDashed(Voie, CodePostal, Ville)}</Text>
            </View>
          ))}
        </View>
      ) : (
        <LabelInfo label="Adresse" info={joinDashed(ps.adressePostale, ps.villeCP)} />
      )}
      {hasMss && <LabelInfo label="Adresse de messagerie MSSanté" info={ps.adresseMSS} />}
      <LabelInfo label="Tel. Mobile" info={ps.telephoneMobile} />
      <LabelInfo label="Tel. Fixe" info={ps.telephoneFixe} />
      <LabelInfo label="Tel. Secrétariat" info={ps.telephoneSecretariat} />
    </Dialog>
  );
}

interface BarLabelIconProps {
  libelle: string;
  backgroundColor: string;
  colorText: string;
  prefixIcon: MaterialGlyphName | 'iconNoPaper';
}

function BarLabelIcon({ libelle, backgroundColor, colorText, prefixIcon }: BarLabelIconProps) {
  return (
    <View style={styles.bar}>
      {prefixIcon === 'iconNoPaper' ? (
        <IconProfessionnels name={prefixIcon} />
      ) : (
        <MaterialGlyph name={prefixIcon} size={18} color={backgroundColor} />
      )}
      <Text style={[styles.barText, { backgroundColor, color: colorText }]}>{libelle}</Text>
    </View>
  );
}

/** A labelled value; nothing when there is no value. */
function LabelInfo({ label, info }: { label: string; info?: string | null }) {
  if (!info?.trim()) return null;
  return (
    <View style={styles.block}>
      <Text style={styles.label}>{label}</Text>
      <Text selectable style={styles.info}>
        {info}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...row, alignItems: 'center', marginTop: -5, marginHorizontal: -10, marginBottom: 8 },
  name: { fontSize: 17, fontWeight: 'bold', color: BLACK },
  close: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  absence: { marginBottom: 4, padding: 8, textAlign: 'center', color: WHITE, backgroundColor: '#df6c4c' },
  bar: {
    ...row,
    alignItems: 'center',
    gap: 8,
    paddingVertical: 3,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: BORDER_GREY,
  },
  barText: { ...fill, padding: 6, fontWeight: 'bold' },
  block: { gap: 2, marginTop: 10 },
  label: { color: TEXT_GREY },
  info: { fontWeight: 'bold', color: BLACK },
  indented: { marginLeft: 12 },
});
