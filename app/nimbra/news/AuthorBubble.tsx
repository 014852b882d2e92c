/*
 * Draws the initials of a news item's author as a round button and shows his contact data in a
 * modal. The addresses are loaded by the modal's content through a cache that belongs to the
 * current visit, so several items by one author share one answer. A failed load leaves the rest of
 * the contact data visible under a retry notice.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getTrigram } from '@/core/helpers/texts';
import { isSameId } from '@/core/ids';
import { useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { BLACK, middle, WHITE } from '@/ui/styles/shared';
import { InfoPopUpUserComponent } from '../directory/InfoPopUpUserComponent';
import type { PatientVisit } from '../patient/patientVisit';
import { usePatientVisit } from '../patient/useOpenPatient';
import type { PatientNews } from '../services/NewsService.types';
import { UserService } from '../services/UserService';
import type { UserAddress } from '../user/user.types';

/**
 * Used for both the drawn circle and the size told to Touchable, which have to match.
 */
const SIZE = 40;

/** The addresses of each author, loaded once per visit to a record even if he wrote several items. */
const addressesByVisit = new WeakMap<PatientVisit, Map<number, UserAddress[]>>();

/**
 * Looks in the visit's map first and asks the service only if the author isn't there. An empty
 * list is stored too, so an author without addresses isn't asked for again. If the request fails,
 * the await throws before anything is stored, and a retry therefore sends a new one.
 */
async function getAddresses(visit: PatientVisit, userId: number): Promise<UserAddress[]> {
  const known = addressesByVisit.get(visit) ?? new Map<number, UserAddress[]>();
  // The map is registered before the request, so answers for other authors that arrive meanwhile
  // land in the same map. The weak key lets it go together with its visit.
  addressesByVisit.set(visit, known);
  const addresses = known.get(userId) ?? (await new UserService().GetUserAdressesByUserId(userId)).data;
  known.set(userId, addresses);
  return addresses;
}

/** The initials of an item's author. A press opens his contact data. */
export function AuthorBubble({ actu }: { actu: PatientNews }) {
  const isMine = useCommonSelector(({ userConnectionInfos }) => isSameId(actu.CreatorId, userConnectionInfos.idTechPs));
  const [isShown, setIsShown] = useState(false);
  const { LastName, FirstName, DisplayName } = actu.Creator ?? {};
  // Empty parts are filtered out before joining, so a lone LastName gets no stray space.
  // DisplayName serves only when both parts are missing, and the fixed text when that is missing
  // too.
  const name = [LastName, FirstName].filter(Boolean).join(' ') || DisplayName || 'Auteur inconnu';
  const initials = getTrigram(LastName, FirstName);

  return (
    <>
      <Touchable
        label={[`Auteur : ${name}`, initials]}
        drawnSize={SIZE}
        onPress={() => setIsShown(true)}
        style={[styles.bubble, isMine && styles.mine]}
      >
        <Text style={[styles.initials, { color: isMine ? WHITE : BLACK }]}>{initials}</Text>
      </Touchable>
      <ModalComponent title={name} showModal={isShown} closeModal={() => setIsShown(false)}>
        <Author actu={actu} />
      </ModalComponent>
    </>
  );
}

function Author({ actu }: { actu: PatientNews }) {
  const visit = usePatientVisit();
  const userId = actu.Creator?.Id;
  const addresses = useLoad({
    name: 'getAuthorAddresses',
    // Without an open visit or an author's Id there is nothing to ask, and the empty list counts
    // as a successful load rather than a failure.
    ask: async () => (visit && userId ? getAddresses(visit, userId) : []),
    isQuiet: true,
  });
  return (
    <>
      {addresses.status === 'failed' && (
        <RetryNotice text="Ses coordonnées n’ont pas pu être chargées." onRetry={addresses.reload} />
      )}
      <InfoPopUpUserComponent line={actu} author={actu.Creator} adresse={addresses.value} seeHabilite={false} />
    </>
  );
}

const styles = StyleSheet.create({
  bubble: { ...middle, width: SIZE, height: SIZE, marginTop: 2, borderRadius: SIZE, backgroundColor: '#BBB' },
  mine: { backgroundColor: COLORS.PRIMARY_DARKER2_COLOR },
  initials: { fontSize: 12, fontWeight: 'bold' },
});
