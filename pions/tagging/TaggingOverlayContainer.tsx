import { is } from 'immutable';
import { useLayoutEffect, useRef, useState } from 'react';
import { IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { Immutable } from '@/core/typedMap';
import { HapticFeedback } from '@/ui/device/haptics';
import { finishEdits } from '@/ui/forms/edits';
import { useAskBeforeClosing } from '@/ui/hooks/useAskBeforeClosing';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { TaggingOverlay } from './parts/TaggingOverlay';
import type { PickedTag } from './types';

export type TaggingOverlayContainerProps = {
  visible: boolean;
  /**
   * Gets the whole selection, and what it was when it was last saved, or at opening. Called before it closes, and whenever
   * the app goes out of sight, if the person has changed something.
   */
  save: (tags: Immutable<PickedTag[]>, before: Immutable<PickedTag[]>) => unknown;
  close: () => void;
  homeId: string;
  tags?: Immutable<PickedTag[]>;
  backButtonTitle?: string;
  /** The first pick closes it. */
  returnOneTagOnly?: boolean;
  /** The title of the folder that is being tagged; the suggestions follow it. */
  cardTitle?: string | null;
  fetchAsRelevant?: boolean;
};

/** Of what was offered, an entry of the selection keeps only what its chip draws. */
const toEntry = ({ id, title, image, backgroundColor, placeholderImage }: PickedTag): PickedTag =>
  id
    ? { id, title, image: { mediumUrl: image?.mediumUrl }, backgroundColor, placeholderImage }
    : { id, title };

function Selecting({
  save,
  close,
  tags = IMMUTABLE_EMPTY_ARRAY,
  returnOneTagOnly = false,
  backButtonTitle = t('header.back'),
  homeId,
  cardTitle,
  fetchAsRelevant,
}: TaggingOverlayContainerProps) {
  // While the person chooses, `tags` may follow what others change.
  const [saved, setSaved] = useState(tags);
  const [selection, setSelection] = useState(saved);
  /** The selection that the opener knows of, though it may still be saving it. */
  const handedOver = useRef(selection);

  const handOver = (picked = selection) => {
    handedOver.current = selection;
    return save(picked, saved);
  };
  const isHandedOver = () => is(selection, handedOver.current);

  // Titles tell the entries apart, since a new tag has no id.
  const addTag = (tag: PickedTag) => {
    if (returnOneTagOnly) {
      handOver(toImmutable([tag]));
      return close();
    }
    setSelection((entries) =>
      entries.some((entry) => entry.get('title') === tag.title)
        ? entries
        : entries.push(toImmutable(toEntry(tag))),
    );
  };

  const removeTag = (title: string) => {
    HapticFeedback.trigger('impactHeavy');
    setSelection((entries) => entries.filter((entry) => entry.get('title') !== title));
  };

  const finish = useLatest(() => isHandedOver() || handOver());
  const leave = () => {
    finish();
    close();
  };

  const isChanged = !is(selection, saved);
  useOnHidden(async () => {
    if (isHandedOver()) return;
    const saving = handOver();
    // A form below has saved itself already, and without them.
    finishEdits({ onlyOpen: true });
    const outcome = await saving;
    if (outcome !== 'notSaved' && outcome !== 'discarded') setSaved(selection);
  }, isChanged);
  // Before a form below ends, and saves itself.
  useLayoutEffect(() => () => void finish(), [finish]);
  useAskBeforeClosing(isChanged);

  return (
    <ModalLayer level="modalScreen" onRequestClose={leave}>
      <TaggingOverlay
        subject={{ homeId, cardTitle, fetchAsRelevant }}
        selection={selection}
        backButtonTitle={backButtonTitle}
        onAdd={addTag}
        onRemove={removeTag}
        onDone={leave}
      />
    </ModalLayer>
  );
}

/** The screen on which tags are chosen, searched and named. It stores nothing: the opener applies the result. */
export const TaggingOverlayContainer = (props: TaggingOverlayContainerProps) =>
  props.visible ? <Selecting {...props} /> : null;
