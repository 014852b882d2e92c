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

/** Settings that every path and circle of the icon gets. Position and size are missing: an icon fills its frame. */
type Settings = Pick<PathProps, 'fillRule' | 'opacity' | 'strokeWidth' | 'strokeLinecap' | 'strokeLinejoin'>;

export interface IconProps extends Settings {
  name: string;
  width?: number;
  height?: number;
  viewBox?: string;
  fill?: ColorValue;
  style?: StyleProp<ViewStyle>;
  /** Describes the icon to screen readers; needed only when no control around it does. */
  label?: string;
}

interface IconAbstractProps extends IconProps {
  svgPath?: SvgPath;
  svgCircle?: SvgCircle;
  svgText?: string;
}

/** The default side of icons made of circles and texts, which have no size of their own. */
const SIDE = 25;

/** Keeps a browser from squeezing the icon beside a long text, which phones never do. */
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

/** Draws the icon of that name from a table of paths, circles and short texts. */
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
