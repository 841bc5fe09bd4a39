import { rowType } from '@/ui/tokens';
import type { RowKindProps } from './listTypes';
import { pick } from './parts/pick';
import { Row } from './Row';
import type { RowProps } from './types';

const FIELDS = [
  'title',
  'value',
  'onValueChange',
  'icon',
  'iconSize',
  'withoutTapFeedback',
  'rowStyle',
] as const;

/** A title and a switch. Only the switch takes a press. */
export const RowSwitch = ({ data, underline }: RowKindProps<Pick<RowProps, (typeof FIELDS)[number]>>) => (
  <Row {...pick(data, FIELDS)} type={rowType.toggle} underline={underline} />
);
