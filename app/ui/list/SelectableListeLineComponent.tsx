import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { CardItemComponent } from '../cards/CardItemComponent';
import { CheckboxComponent } from '../checkbox/CheckboxComponent';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { fill, middle, row, TEXT_GREY, TOUCH_SIZE } from '../styles/shared';
import { LineLabel } from './LineLabel';
import type { LineLabelHandle } from './LineLabelProps';
import { getElementLabel, type SelectableElement } from './selection';

interface SelectableListeLineProps<Element extends SelectableElement> {
  /** The element and its position in the shown list. */
  item: { item: Element; index: number };
  isSelected: boolean;
  changeSelection: () => void;
  multiselect?: boolean;
  leftIcon?: (element: Element) => ReactNode;
  /** A glyph in place of the check box. */
  rightIcon?: GlyphName;
  /** Draws more about the element when its line is open. */
  openedRender?: (element: Element) => ReactNode;
}

export function SelectableListeLineComponent<Element extends SelectableElement>(
  props: SelectableListeLineProps<Element>,
) {
  const { isSelected, changeSelection, multiselect = false, leftIcon, rightIcon, openedRender } = props;
  const element = props.item.item;
  const [isOpen, setIsOpen] = useState(false);
  const drawnLabel = useRef<LineLabelHandle>(null);
  const label = getElementLabel(element);

  const pressText = () => {
    if (isOpen || openedRender || drawnLabel.current?.isCut()) setIsOpen(!isOpen);
    else changeSelection();
  };

  return (
    <CardItemComponent style={styles.card}>
      <View style={styles.line}>
        {leftIcon?.(element)}
        <Touchable
          label={[label, element.Details]}
          aria-expanded={openedRender ? isOpen : undefined}
          onPress={pressText}
          style={styles.text}
        >
          <LineLabel ref={drawnLabel} text={label} isWhole={isOpen} />
          {element.Details ? (
            <Text numberOfLines={1} style={styles.details}>
              {element.Details}
            </Text>
          ) : null}
        </Touchable>
        {rightIcon ? (
          <Touchable label={`Choisir ${label}`} onPress={changeSelection} style={styles.right}>
            <Glyph name={rightIcon} size={20} color={COLORS.PRIMARY_COLOR} />
          </Touchable>
        ) : (
          <CheckboxComponent
            label={`Choisir ${label}`}
            checked={isSelected}
            onPress={changeSelection}
            rounded={!multiselect}
            width={leftIcon ? 30 : 25}
            style={styles.box}
          />
        )}
      </View>
      {isOpen && openedRender?.(element)}
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  // `CardItemComponent` clips its content. Nothing here needs it, and clipping each card slows typing above the list.
  card: { margin: 5, padding: 10, overflow: 'visible' },
  line: { ...row, alignItems: 'center' },
  text: { ...fill, justifyContent: 'center', minWidth: 0, minHeight: TOUCH_SIZE },
  details: { color: TEXT_GREY },
  right: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  box: { alignSelf: 'center', marginLeft: 10 },
});
