import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { card as cardActions } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { cardThatHolds } from '@/data/cards/pionSelectors';
import { getCardById } from '@/data/cards/selectors';
import { createPion, pion as pionActions, updatePion } from '@/data/pions/actions';
import { getNotePionRichContent } from '@/data/pions/selectors';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { dismissKeyboard } from '@/platform/keyboard';
import { Tag } from '@/ui/components/Tag';
import { Back } from '@/ui/headers/Back';
import { useForm } from '@/ui/headers/form';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { MovePionButton, type MovePionButtonProps, type MovePionHandle } from '@/ui/headers/MovePionButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useRequest } from '@/ui/hooks/useRequest';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { NotePionBurger } from './NotePionBurger';
import { NoteSaving, type Place } from './NoteSaving';
import { RichEditor, type RichEditorHandle } from './RichEditor';
import { TitleInput } from './TitleInput';

type Props = ScreenProps<'Note'> & {
  /** Left out for a new note. */
  openedPion?: ImmutablePion;
};

/** A note that is known, or is to be made. */
export function OpenNote({ navigation, route, openedPion }: Props) {
  const { cardId, homeId, fromSourceScreen } = route.params ?? {};
  const dispatch = useDispatch();
  const currentHome = useSelector(currentHomeId);
  /** As last saved. */
  const [pion, setPion] = useState(openedPion);
  /** It may have been moved since, here or by somebody else. */
  const folderId = useSelector((state: RootState) =>
    pion ? (cardThatHolds(state, pion.get('id'), pion.get('card')) ?? pion.get('card')) : cardId,
  );
  const folder = useSelector((state: RootState) => getCardById(state, folderId));
  useRequest(CardsActionTypes.CARD, !folder && folderId && cardActions.fetch({ id: folderId }), {
    once: true,
  });

  const place: Place = { cardId: folderId, homeId: homeId ?? currentHome };
  const [saving] = useState(() => NoteSaving.open(openedPion?.get('id'), place));
  const { left } = saving;
  const form = useForm('note', { title: left?.title ?? pion?.get('title') ?? '' });
  const titleInput = useRef<TextInput>(null);
  const moveButton = useRef<MovePionHandle>(null);
  const editor = useRef<RichEditorHandle>(undefined);
  /** Read from the events, since several may come before the next drawing. */
  const isOver = useRef<'closed' | 'deleted'>(undefined);

  const { shown: isKeyboardVisible } = useKeyboard();
  const [isTitleFocused, setTitleFocused] = useState(false);
  const [isFormDirty, setFormDirty] = useState(Boolean(left));
  const [movePionLoading, setMovePionLoading] = useState(false);

  const readText = (withPlainText: boolean) => {
    const {
      data,
      plainText = '',
      files,
    } = (editor.current as RichEditorHandle).exportEditorData(withPlainText);
    return { title: form.value('title'), content: plainText, richContent: data, files };
  };
  const isSaved = () => saving.isSaved(readText(false));
  const compare = () => setFormDirty(!isSaved());

  const save = async () => {
    const saved = await saving.save(readText(true), place);
    if (saved) setPion(toImmutable(saved));
    compare();
    return saved;
  };

  const close = useLatest(() => {
    if (isOver.current === 'deleted') return;
    isOver.current = 'closed';
    void saving.close(readText(true), place);
  });

  useEffect(() => {
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type: PionTypes.NOTE });
    return () => {
      close();
      for (const { reset } of [updatePion, createPion, pionActions]) dispatch(reset());
    };
  }, [close, dispatch]);

  useEffect(() => updatePionViewStatus({ pion: openedPion, cardId: openedPion?.get('card') }), [openedPion]);

  const handleDoneAction = () => {
    dismissKeyboard();
    void save();
  };

  const deleteNote = () => {
    isOver.current = 'deleted';
    void saving.remove(place);
    navigation.goBack();
  };

  const navigateToCard = (tag: ImmutableCard) => {
    if (fromSourceScreen === RouteNames.CARD) return navigation.goBack();
    navigation.dispatch(
      RouteActions.replace(RouteNames.CARD, { id: tag.get('id'), title: tag.get('title') }),
    );
  };

  /** The note must be stored before it can be moved. */
  const handleMovePionPress = async () => {
    if (pion && isSaved()) return moveButton.current?.movePion();
    setMovePionLoading(true);
    if (!(await save())) setMovePionLoading(false);
  };
  useOnChange(pion, () => {
    if (!movePionLoading) return;
    setMovePionLoading(false);
    moveButton.current?.movePion();
  });
  const handleCardUpdate: MovePionButtonProps['onMovePionComplete'] = ({ id }) => {
    setPion((before) => before?.set('card', id));
  };

  return (
    <>
      <View style={styles.editor}>
        <RichEditor
          setRef={(shown) => {
            editor.current = shown;
            saving.begin(readText(false));
          }}
          initialData={left?.richContent ?? getNotePionRichContent(pion)}
          initialStrigData={pion?.get('content') ?? ''}
          initialFileList={
            left?.files ??
            pion
              ?.get('files')
              ?.map((file) => file.get('id'))
              .toArray()
          }
          containerStyle={styles.rows}
          onSpacePress={handleDoneAction}
          isHeaderFocused={isTitleFocused}
          onDetectChanges={() => (isOver.current ? close() : compare())}
          ListHeaderComponent={
            <TitleInput
              form={form}
              inputRef={titleInput}
              onChange={compare}
              onFocusChange={setTitleFocused}
              onSubmit={() => editor.current?.focusOnLastEntity()}
            />
          }
        />
      </View>
      <PionHeader
        left={<Back onPress={navigation.goBack} testID="NotePionScreen.BackButton" />}
        title={
          folder ? (
            <Tag isHeaderTag tag={folder} onPress={navigateToCard} />
          ) : (
            <MovePionButton
              handleRef={moveButton}
              navigation={navigation}
              pion={pion}
              isLoading={movePionLoading}
              onPress={handleMovePionPress}
              onMovePionComplete={handleCardUpdate}
            />
          )
        }
        right={
          isKeyboardVisible ? (
            <HeaderButton
              title={t(isFormDirty ? 'header.done' : 'header.cancel')}
              onPress={handleDoneAction}
              testID="NotePionScreenSubmitBtn"
            />
          ) : (
            <NotePionBurger
              pion={pion}
              editTitle={() => titleInput.current?.focus()}
              deleteNote={deleteNote}
            />
          )
        }
      />
    </>
  );
}

const styles = StyleSheet.create({
  editor: { flex: 1, marginTop: NAV_BAR_NEIGHT },
  rows: { paddingHorizontal: 2 * Padding.SMALL, paddingTop: 2 * Padding.SMALL },
});
