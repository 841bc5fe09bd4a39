import type { StyleProp, ViewStyle } from 'react-native';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { useUploadProgress } from '../upload/progress';

const SIZE = 60;

type Props = { /** Of the placeholder. */ id: string; style?: StyleProp<ViewStyle> };

/** How far a new picture of a home has come. */
export const UploadProgress = ({ id, style }: Props) => (
  <ProgressCircle width={SIZE} height={SIZE} showsText progress={useUploadProgress(id)} style={style} />
);
