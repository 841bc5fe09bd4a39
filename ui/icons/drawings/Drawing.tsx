import type { ComponentType } from 'react';
import type { ColorValue } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { outlines } from './outlines';

export type DrawingProps = { width?: number; height?: number; color?: ColorValue };

type OutlineProps = DrawingProps & { name: keyof typeof outlines; size: number };

/** A single-colour vector drawing, `size` points wide and high unless a caller wants it otherwise. */
export const Outline = ({ name, size, width = size, height = size, color }: OutlineProps) => (
  <Svg width={width} height={height} viewBox="0 0 256 256" fill={color}>
    <Path d={outlines[name].line} />
  </Svg>
);

/** The sign that begins a line of a bottom picker. */
export const lineSign =
  (name: keyof typeof outlines): ComponentType<DrawingProps> =>
  (props) => <Outline name={name} size={32} color={Color.ARTICLE} {...props} />;
