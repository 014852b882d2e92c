import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Line, Polyline } from 'react-native-svg';

import { useStyles } from '../look/hooks';
import { useKit } from '../look/kit';
import { colors, TOUCH_SIZE } from '../look/styles';

export interface Point {
  value: number;
  /** The value as it is written beside its point. */
  text: string;
  date: string;
}

interface LineChartProps {
  points: Point[];
  tapped: number;
  onTap: (index: number) => void;
}

const HEIGHT = 250;
const MARGIN = TOUCH_SIZE / 2;
/** The width for the lowest and the highest value at the side. */
const AXIS = 50;
const BLUE = 'rgb(26, 56, 146)';

export function LineChart({ points, tapped, onTap }: LineChartProps) {
  const { Touchable } = useKit();
  const styles = useStyles();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width - 45);

  const sorted = [...points].sort((one, other) => one.value - other.value);
  const [low, high] = [sorted[0], sorted[sorted.length - 1]];
  const getX = (index: number) =>
    AXIS + (width - AXIS - MARGIN) * (points.length > 1 ? index / (points.length - 1) : 0.5);
  const getY = (value: number) =>
    MARGIN + (HEIGHT - 2 * MARGIN) * (high.value > low.value ? (high.value - value) / (high.value - low.value) : 0.5);
  const marks = high.value > low.value ? [low, high] : [low];

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Svg width={width} height={HEIGHT} aria-hidden>
        {marks.map(({ value }) => (
          <Line key={value} x1={AXIS} x2={width} y1={getY(value)} y2={getY(value)} stroke="#ddd" />
        ))}
        <Polyline
          points={points.map(({ value }, index) => `${getX(index)},${getY(value)}`).join(' ')}
          fill="none"
          stroke={BLUE}
          strokeWidth={2}
        />
      </Svg>
      {marks.map(({ value, text }) => (
        <Text key={value} style={[styles.label, own.mark, { top: getY(value) - 9 }]}>
          {text}
        </Text>
      ))}
      {points.map(({ value, text, date }, index) => (
        <Touchable
          key={index}
          label={`${date} : ${text}`}
          onPress={() => onTap(index)}
          style={[styles.alignRight, own.mark, { left: getX(index) - MARGIN, top: getY(value) - MARGIN }]}
        >
          <View style={[own.dot, index === tapped && own.tapped]} />
        </Touchable>
      ))}
      <View style={own.dates}>
        <Text style={styles.label}>{points[0].date}</Text>
        {points.length > 1 && <Text style={styles.label}>{points[points.length - 1].date}</Text>}
      </View>
    </View>
  );
}

const own = StyleSheet.create({
  mark: { position: 'absolute' },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: BLUE },
  tapped: { backgroundColor: colors.danger },
  dates: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 10 },
});
