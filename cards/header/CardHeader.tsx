/*
 * Draws the top of a folder's page and keeps track of whether its title is being edited. Editing
 * starts from a refused title given at mount, from the title itself, or from a parent through the
 * ref, and all three end in the same `edit` state. While it is set, title suggestions stand
 * between the title and the pictures. Tagging mode holds the pictures still and hides the tags.
 * The watch for a changed cover and the automatic cover run here too, for as long as the header is
 * mounted.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { getInfoPionsSizeByCard } from '@/data/cards/pionSelectors';
import type { ImmutableCard, ImmutableTag } from '@/data/records';
import { Tags } from '@/pions/tagging/Tags';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { useCoverWatch } from '../cover/useCoverWatch';
import { CardTitleSuggestions } from './parts/CardTitleSuggestions';
import { HeaderTitle } from './parts/HeaderTitle';
import { type KnownImage, Pictures } from './parts/Pictures';
import { useAutomaticCover } from './parts/useAutomaticCover';

export type CardHeaderHandle = {
  /** With a title that was refused, the field holds that one. */
  startEditing: (refusedTitle?: string) => void;
};

export type CardHeaderProps = {
  card: ImmutableCard;
  /** Known before the folder itself. */
  cardTitle: string;
  /**
   * Id of the home, by which the suggestions are fetched.
   */
  home: string;
  cardImage?: KnownImage;
  /** Opens the field with it. */
  refusedTitle?: string;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  /**
   * While true, the pictures can't be swiped and show no indicators, and the row of tags is gone.
   */
  taggingMode: boolean;
  isLightMode: boolean;
  toggleTagging: () => void;
  onTagPress: (tag: ImmutableTag) => void;
  /** Gets every text as it is typed, and `saveTitle` the one to keep. */
  onChangeTitle: (title: string) => void;
  saveTitle: (title: string) => void;
  /** Of what stands below the title. */
  onHeaderLayout: (event: LayoutChangeEvent) => void;
  /**
   * Handed on to the suggestions, which call it with true as their row starts to glide and with
   * false when it comes to rest.
   */
  preventKeyboardDismiss: (prevent: boolean) => void;
  ref?: Ref<CardHeaderHandle>;
};

/** The top of a folder's page: its title, its pictures and its tags. */
export function CardHeader({
  card,
  cardTitle,
  home,
  cardImage,
  refusedTitle,
  navigation,
  taggingMode,
  isLightMode,
  toggleTagging,
  onTagPress,
  onChangeTitle,
  saveTitle,
  onHeaderLayout,
  preventKeyboardDismiss,
  ref,
}: CardHeaderProps) {
  // Undefined means that the field is closed, and any object that it is open, even an empty one.
  // The prop counts for the first draw alone: a title refused later has to come through
  // `startEditing`.
  const [edit, setEdit] = useState<{ refusedTitle?: string } | undefined>(
    refusedTitle ? { refusedTitle } : undefined,
  );
  const infoPionsSize = useSelector((state: RootState) => getInfoPionsSizeByCard(state, card));
  // May be missing, hence the optional calls and the empty list below. The row of tags is drawn if
  // the folder has a title or at least one tag.
  const tags = card.get('tags');
  // Called without a title this still sets an object, so the field opens. Each call makes a new
  // object, so the state changes even if the field is open already. The empty list of dependencies
  // is enough because `setEdit` stays the same.
  useImperativeHandle(ref, () => ({ startEditing: (title) => setEdit({ refusedTitle: title }) }), []);
  useCoverWatch(card);
  useAutomaticCover(card);

  return (
    <View>
      <HeaderTitle
        title={cardTitle}
        home={home}
        isLightMode={isLightMode}
        editing={Boolean(edit)}
        refusedTitle={edit?.refusedTitle}
        setEditing={(editing) => setEdit(editing ? {} : undefined)}
        save={saveTitle}
        onChangeTitle={onChangeTitle}
      />
      <View onLayout={onHeaderLayout}>
        {edit && (
          <CardTitleSuggestions
            homeId={home}
            relatedTagTitle={tags?.first()?.get('title')}
            onChoose={onChangeTitle}
            dismissKeyboard={dismissKeyboard}
            preventKeyboardDismiss={preventKeyboardDismiss}
          />
        )}
        <Pictures
          card={card}
          cardImage={cardImage}
          navigation={navigation}
          swipeable={!taggingMode}
          indicators={!taggingMode}
        />
        {!taggingMode && (card.get('title') || tags?.size) ? (
          <Tags
            tags={tags ?? []}
            isLightMode={isLightMode}
            edit={toggleTagging}
            onPress={onTagPress}
            infoPionsSize={infoPionsSize}
          />
        ) : null}
      </View>
    </View>
  );
}
