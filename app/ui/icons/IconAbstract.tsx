import { useEffect } from 'react';
import type { ColorValue, StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path, type PathProps, Text } from 'react-native-svg';

import type { PathGroup, Shape } from '@/images/shapes';
import { alert } from '@/platform/alert';

type SingleShape = Shape & Omit<PathGroup, 'path'>;
export type SvgPath = PathGroup | SingleShape;

interface CircleShape extends Omit<Shape, 'd'> {
  cx: number;
  cy: number;
  r: number;
  viewBox?: string;
}
export type SvgCircle = CircleShape | CircleShape[];

/** Handed on to every path and circle. An icon fills its frame by itself: there is nothing to move or scale. */
type Settings = Pick<PathProps, 'fillRule' | 'opacity' | 'strokeWidth' | 'strokeLinecap' | 'strokeLinejoin'>;

export interface IconProps extends Settings {
  name: string;
  width?: number;
  height?: number;
  viewBox?: string;
  fill?: ColorValue;
  style?: StyleProp<ViewStyle>;
  /** For whoever can't see it, where no control around the icon says it. */
  label?: string;
}

interface IconAbstractProps extends IconProps {
  svgPath?: SvgPath;
  svgCircle?: SvgCircle;
  svgText?: string;
}

/** Circles and texts have no size of their own. */
const SIDE = 25;

/** A browser would squeeze it beside a long text, as a phone never does. */
const WHOLE = { flexShrink: 0 };

function UnknownIcon({ name }: { name: string }) {
  useEffect(() => alert(`IconAbstract - l'icone ${name} n'a pas été défini`), [name]);
  return null;
}

function settingsOf({ transform, fill, stroke, strokeWidth }: Omit<Shape, 'd'>): PathProps {
  return {
    ...(transform && { transform: `translate(${transform.x} ${transform.y})` }),
    ...(fill && { fill }),
    ...(stroke && { stroke }),
    ...(strokeWidth !== undefined && { strokeWidth }),
  };
}

/** Draws one icon out of a table of paths, circles and short texts. */
export function IconAbstract(props: IconAbstractProps) {
  const { name, svgPath, svgCircle, svgText, width, height, viewBox, fill, style, label, ...settings } = props;
  if (!svgPath && !svgCircle && svgText === undefined) return <UnknownIcon name={name} />;

  const shapes = svgPath && ('path' in svgPath ? svgPath.path : [svgPath]);
  const circles = svgCircle && (Array.isArray(svgCircle) ? svgCircle : [svgCircle]);
  const ownViewBox = svgPath ? svgPath.viewBox : circles?.[0]?.viewBox;
  const common: PathProps = { strokeLinecap: 'round', strokeLinejoin: 'round', fill, ...settings, stroke: fill };

  return (
    <Svg
      width={width || svgPath?.width || SIDE}
      height={height || svgPath?.height || SIDE}
      viewBox={ownViewBox || viewBox || `0 0 ${SIDE} ${SIDE}`}
      style={[WHOLE, style]}
      {...(label ? { role: 'img', accessible: true, accessibilityLabel: label } : { 'aria-hidden': true })}
    >
      {shapes?.map((shape, index) => (
        <Path key={index} {...common} {...settingsOf(shape)} d={shape.d} />
      ))}
      {circles?.map((circle, index) => (
        <Circle key={index} {...common} {...settingsOf(circle)} cx={circle.cx} cy={circle.cy} r={circle.r} />
      ))}
      {svgText !== undefined && (
        <Text x="50%" y={20} fontSize={20} fontWeight="bold" fontFamily="sans-serif" textAnchor="middle" fill={fill}>
          {svgText}
        </Text>
      )}
    </Svg>
  );
}
