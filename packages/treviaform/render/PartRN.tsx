import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { Observable } from '../base/observable';
import { useObservable, useStyles, useTranslate } from '../look/hooks';
import { useKit } from '../look/kit';
import type { Container, Line, Part, Section, SubPart } from '../model/types';
import { VarRN } from './VarRN';

/**
 * Whether a container is visible: it is while one of its children is. Changes of the children don't render it
 * unless this result changes.
 */
function followChildren<State>(
  children: Observable<State>[],
  isVisible: (state: State) => boolean,
  setIsVisible: Container['setIsVisible'],
) {
  const update = () => setIsVisible(children.some((child) => isVisible(child.getValue())));
  const ends = children.map((child) => child.subscribe(update));
  return () => ends.forEach((end) => end());
}

const followContainers = (children: Container[], setIsVisible: Container['setIsVisible']) =>
  followChildren(
    children.map((child) => child.isVisible),
    Boolean,
    setIsVisible,
  );

export function PartRN({ SubParts, setIsVisible, ...section }: Part) {
  useLayoutEffect(() => followContainers(SubParts, setIsVisible), [SubParts, setIsVisible]);
  return (
    <Foldable {...section} isPart>
      {SubParts.map((subPart, index) => (
        <SubPartRN key={index} {...subPart} />
      ))}
    </Foldable>
  );
}

function SubPartRN({ Lines, setIsVisible, ...section }: SubPart) {
  useLayoutEffect(() => followContainers(Lines, setIsVisible), [Lines, setIsVisible]);
  return (
    <Foldable {...section} isPart={false}>
      {Lines.map((line, index) => (
        <LineRN key={index} {...line} />
      ))}
    </Foldable>
  );
}

function LineRN({ Vars, setIsVisible }: Line) {
  useLayoutEffect(
    () =>
      followChildren(
        Vars.map((field) => field.currentState),
        (state) => state.isVisible,
        setIsVisible,
      ),
    [Vars, setIsVisible],
  );
  return Vars.map((field, index) => <VarRN key={index} field={field} />);
}

interface FoldableProps extends Omit<Section, 'setIsVisible'> {
  isPart: boolean;
  children: ReactNode;
}

/** Folded content stays mounted, and isn't rendered again. */
function Foldable({ Title, CollapsedByDefault, isVisible, isPart, children }: FoldableProps) {
  const { Icon, Touchable } = useKit();
  const styles = useStyles();
  const t = useTranslate();
  const hasTitleBar = isPart || Title !== '';
  // A part without a title bar can't be unfolded: it starts open.
  const [isFolded, setIsFolded] = useState(CollapsedByDefault && hasTitleBar);
  const isShown = useObservable(isVisible);

  useEffect(() => isVisible.listen((isBack) => isBack && isPart && setIsFolded(false)), [isVisible, isPart]);

  return (
    <View style={isShown && (isPart ? styles.treviaPartRNContainer : styles.treviaSubPartRNContainer)}>
      {isShown && hasTitleBar && (
        <Touchable
          label={t(Title) || 'Partie sans titre'}
          aria-expanded={!isFolded}
          onPress={() => setIsFolded(!isFolded)}
          style={isPart ? styles.treviaPartRNTitleContainer : styles.treviaSubPartRNTitleView}
        >
          <Icon
            name={isFolded ? 'chevron-right' : 'chevron-down'}
            size={15}
            color={(isPart ? styles.colorMain : styles.colorSecondary).color}
          />
          <Text style={isPart ? styles.treviaPartRNTitle : styles.treviaSubPartRNTitle}>{t(Title)}</Text>
        </Touchable>
      )}
      <View style={isFolded && own.folded}>{children}</View>
    </View>
  );
}

const own = StyleSheet.create({
  folded: { display: 'none' },
});
