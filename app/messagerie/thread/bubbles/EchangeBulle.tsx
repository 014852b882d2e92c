import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { usePointing } from '@/platform/pointing';
import { useTouch } from '@/ui/buttons/useTouch';
import { Checkbox } from '@/ui/checkbox/Checkbox';
import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { Choice } from '@/ui/checkbox/Choice';
import { Picture } from '@/ui/icons/Picture';
import { middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { VignettePsConversation } from '@/annuaire/vignette/VignettePsConversation';
import { entrySelector } from '../../conversation/threadSelectors';
import { BulleMenuButton } from './BulleMenuButton';
import { DateHourFromNow } from './DateHourFromNow';
import { isDelegated, isOnItsWay, isOwn, isTagged, nameAuteur } from './echange.rules';
import { EchangeContent } from './EchangeContent';
import { ImportanceIcon, isMarked } from './ImportanceIcon';
import { openMenuEchange } from './menuEchange';
import { patientAuteurSelector } from './patientAuteurSelector';
import { PlainFallback } from './PlainFallback';
import { useTick } from './useTick';

/** One message of the thread. It reads its own record, so that a change of another message doesn't render it. */
export const EchangeBulle = memo(function EchangeBulle({ id }: { id: string }) {
  return (
    <PlainFallback id={id}>
      <Bulle id={id} />
    </PlainFallback>
  );
});

const MENU = [{ name: 'menu', label: 'Actions du message' }];

function Bulle({ id }: { id: string }) {
  const dispatch = useCommonDispatch();
  const echange = useCommonSelector((state) => entrySelector(state, id));
  const idTechPsDelegant = useCommonSelector(
    ({ messagerie }) => messagerie.selectedConversation?.idTechPsDelegant ?? '',
  );
  const reader = useCommonSelector(getAccount);
  const patient = useCommonSelector(patientAuteurSelector);
  const { isPointed, handlers } = usePointing();
  const { isEditing, isTicked, toggle } = useTick(echange);
  const press = useTouch(toggle);
  if (echange?._type !== 'ech') return null;

  const { importance, destinataireLu, expediteur, premierNonLu, dateHeure } = echange;
  const isMine = isOwn(echange, { idTechPsDelegant });
  const openMenu = () => dispatch(openMenuEchange(id));
  const auteur = nameAuteur(echange.auteur ?? {}, patient);

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={toggle && press}
      style={[styles.entry, isTicked && styles.ticked, isOnItsWay(echange) && styles.onItsWay]}
    >
      {premierNonLu && <Text style={styles.unread}>Non lus</Text>}
      <View {...handlers} style={[styles.line, isMine && styles.ownLine]}>
        {(!isMine || isMarked(importance)) && (
          <View style={styles.side}>
            {!isMine && <VignettePsConversation ps={auteur} size={30} withInitial />}
            {isMarked(importance) && <ImportanceIcon importance={importance} />}
          </View>
        )}
        <View style={styles.message}>
          <Pressable
            accessible={false}
            tabIndex={0}
            onPress={isEditing && toggle ? press : undefined}
            onLongPress={openMenu}
            style={[styles.bubble, isMine && styles.ownBubble, isTagged(echange, reader) && styles.tagged]}
          >
            <EchangeContent echange={echange} isAuteur={isMine} onHold={openMenu} />
          </Pressable>
          <View
            accessible
            // For screen readers: a finger opens the menu by holding the message.
            accessibilityActions={MENU}
            onAccessibilityAction={openMenu}
            style={[styles.signature, isMine && styles.ownSignature]}
          >
            {!isMine && (
              <Text numberOfLines={1} style={[styles.small, styles.auteur]}>
                {auteur.libelle}
              </Text>
            )}
            {isDelegated(echange) && (
              <Picture
                name="icon-delegant-reception.png"
                size={16}
                label={`Écrit par ${expediteur?.libelle ?? 'un délégué'}`}
              />
            )}
            {!isMine && <Text style={[styles.small, styles.date]}>{' - '}</Text>}
            <DateHourFromNow date={dateHeure} style={[styles.small, styles.date]} />
          </View>
        </View>
        {isPointed && !isEditing && (
          <View style={[styles.menu, isMine ? styles.before : styles.after]}>
            <BulleMenuButton id={id} />
          </View>
        )}
      </View>
      {Boolean(destinataireLu?.length) && (
        <View style={styles.readers}>
          <Text style={styles.small}>{'Vu par\u00a0'}</Text>
          {destinataireLu?.map((ps) => (
            <VignettePsConversation key={ps.idTechPs ?? ps.email} ps={nameAuteur(ps, patient)} size={26} withInitial />
          ))}
        </View>
      )}
      {isEditing && toggle && (
        <Choice
          role="checkbox"
          label={`Inclure le message de ${auteur.libelle ?? ''} : ${echange.commentaire?.slice(0, 60) ?? ''}`}
          isOn={isTicked}
          onPress={toggle}
          style={[styles.tick, isMine ? styles.left : styles.right]}
        >
          <Checkbox state={isTicked ? CheckBoxState.Checked : CheckBoxState.Unchecked} />
        </Choice>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // The border exists even without a tick, so that ticking a message moves nothing.
  entry: { borderBottomWidth: 1, borderBottomColor: 'transparent', cursor: 'auto' },
  ticked: { borderBottomColor: '#d1e6c0', backgroundColor: '#e6f2dc' },
  tick: { ...middle, position: 'absolute', top: 0, bottom: 0, width: TOUCH_SIZE },
  left: { left: 0 },
  right: { right: 0 },
  onItsWay: { opacity: 0.6 },
  unread: {
    marginVertical: 8,
    paddingVertical: 4,
    fontSize: 14,
    textAlign: 'center',
    color: '#616161',
    backgroundColor: '#e6f2dc',
  },
  line: { ...row, alignSelf: 'flex-start', maxWidth: '88%', marginTop: 8, paddingHorizontal: 8 },
  ownLine: { alignSelf: 'flex-end' },
  menu: { position: 'absolute', top: 0, bottom: 20, justifyContent: 'center' },
  before: { right: '100%' },
  after: { left: '100%' },
  side: { alignItems: 'center', gap: 4, marginRight: 6 },
  message: { flexShrink: 1 },
  bubble: {
    minWidth: 44,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 12,
    userSelect: 'text',
    cursor: 'auto',
    backgroundColor: WHITE,
  },
  ownBubble: { backgroundColor: '#cfd8dc' },
  tagged: { borderRightWidth: 6, borderRightColor: COLORS.PRIMARY_COLOR },
  signature: { ...row, alignItems: 'center', marginTop: 2, marginHorizontal: 4 },
  ownSignature: { justifyContent: 'flex-end' },
  small: { fontSize: 12, color: '#455a64' },
  auteur: { flexShrink: 1, fontWeight: 'bold' },
  date: { flexShrink: 0 },
  readers: {
    ...row,
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 2,
    marginTop: 4,
    marginRight: 8,
  },
});
