import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { DelegationState } from '@/annuaire/constants';
import { COLORS } from '@/core/config/colors';
import { FilterDatePatientSlash } from '@/core/dates';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { BLACK, BORDER_GREY, card, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { DOMAINS, isPending } from './relations.rules';
import { type RelationProps, useRelationChanges } from './useRelationChanges';

const AMBER = '#ffc107';

const STATES = new Map<unknown, { icon: GlyphName; color: string; word: string }>([
  [DelegationState.ENABLED, { icon: 'user', color: COLORS.SUCCESS_COLOR, word: 'accordé' }],
  [DelegationState.DISABLED, { icon: 'user-slash', color: BLACK, word: 'non accordé' }],
  [DelegationState.IN_PROGRESS, { icon: 'user', color: AMBER, word: 'demandé' }],
]);

export function UserRelationLineComponent(props: RelationProps) {
  const { isUserSource } = props;
  const { relation, name, toggleFavourite, pressDomain, accept, deny, remove } = useRelationChanges(props);
  const [isOpen, setIsOpen] = useState(false);
  const isFavourite = relation.EstFavori === true;
  const requests = isUserSource ? DOMAINS.filter((domain) => isPending(relation, domain)) : [];
  const seen = relation.TargetUserLastConnection;

  return (
    <View role="group" aria-label={name} style={styles.card}>
      <View style={styles.line}>
        {isUserSource && (
          <Choice
            role="checkbox"
            label="Favori"
            accessibilityHint={name}
            isOn={isFavourite}
            onPress={toggleFavourite}
            style={styles.star}
          >
            <Glyph name="star" solid={isFavourite} size={20} color={AMBER} />
          </Choice>
        )}
        <Touchable
          label={[name, relation.EstGestionnaire && 'Référent']}
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.name}
        >
          <Text style={styles.bold}>{name}</Text>
          {relation.EstGestionnaire && <Text style={styles.referent}>Référent </Text>}
        </Touchable>
        {DOMAINS.map((domain) => (
          <DomainButton
            key={domain.name}
            name={domain.name}
            who={name}
            state={relation[domain.field]}
            onPress={() => pressDomain(domain)}
          />
        ))}
      </View>
      {requests.map((domain) => (
        <Request
          key={domain.name}
          name={domain.name}
          who={name}
          onAccept={() => accept(domain)}
          onDeny={() => deny(domain)}
        />
      ))}
      {isOpen && (
        <View style={[styles.line, styles.below]}>
          <Text style={styles.text}>
            <Text style={styles.bold}>Dernière connexion : </Text>
            {seen ? FilterDatePatientSlash(seen) : 'Pas de date'}
          </Text>
          <Touchable label="Supprimer" accessibilityHint={name} onPress={remove} style={styles.remove}>
            <Text style={styles.danger}>{'Supprimer  '}</Text>
            <Glyph name="trash" size={16} color={COLORS.DANGER_COLOR} />
          </Touchable>
        </View>
      )}
    </View>
  );
}

interface DomainProps {
  name: string;
  /** The other person of the relation, for screen readers on phones. */
  who: string;
}

function DomainButton({ name, who, state, onPress }: DomainProps & { state: unknown; onPress: () => void }) {
  const look = STATES.get(state);
  return (
    <Touchable
      label={look ? `${name} : ${look.word}` : name}
      accessibilityHint={who}
      onPress={onPress}
      style={styles.domain}
    >
      {look && <Glyph name={look.icon} solid size={22} color={look.color} />}
      <Text style={[styles.bold, styles.domainName]}>{` ${name} `}</Text>
    </Touchable>
  );
}

function Request({ name, who, onAccept, onDeny }: DomainProps & { onAccept: () => void; onDeny: () => void }) {
  const answers = [
    { verb: 'Accepter', icon: 'check', color: COLORS.SUCCESS_COLOR, onPress: onAccept },
    { verb: 'Refuser', icon: 'times', color: COLORS.DANGER_COLOR, onPress: onDeny },
  ] as const;
  return (
    <View style={[styles.line, styles.below]}>
      <Text style={styles.text}>Demande de délégation {name}</Text>
      {answers.map(({ verb, icon, color, onPress }) => (
        <RoundButtonFontAwesome5Component
          key={verb}
          label={`${verb} la demande ${name}`}
          accessibilityHint={who}
          name={icon}
          size={16}
          color={WHITE}
          backgroundColor={color}
          onPress={onPress}
          style={styles.answer}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...card, marginHorizontal: 10, marginBottom: 8, borderWidth: 1, borderColor: BORDER_GREY },
  line: { ...row, alignItems: 'center', paddingHorizontal: 6 },
  below: { paddingLeft: 12, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  star: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  name: { ...fill, justifyContent: 'center', minHeight: 60, padding: 6 },
  text: { ...fill, color: BLACK },
  bold: { fontWeight: 'bold', color: BLACK },
  referent: { color: TEXT_GREY },
  domain: { ...middle, minWidth: TOUCH_SIZE, minHeight: TOUCH_SIZE, paddingHorizontal: 3 },
  domainName: { fontSize: 12, fontStyle: 'italic' },
  answer: { alignSelf: 'center', margin: 6 },
  remove: { ...row, ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 6 },
  danger: { fontWeight: 'bold', color: COLORS.DANGER_COLOR },
});
