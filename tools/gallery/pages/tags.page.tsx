/*
 * Shows folder pictures, small and full tags, tag completion and the tagging overlay, all fed from
 * made-up folders and titles. Before anything is drawn, these are dispatched to the store as if
 * they were answers, filed under the home id that the components are also given. The picked tags
 * live in the page's state: both Tags rows draw from it and the overlay saves into it.
 */
import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { TAG_SEARCH_TYPES, TAG_TYPES } from '@/core/constants/lists';
import { toImmutable } from '@/core/immutable';
import { cache } from '@/data/cards/actions';
import { priorityTitles, searchSuggestionTags, suggestionTags } from '@/data/suggestions/actions';
import { getTagsCacheKey } from '@/data/suggestions/selectors';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import { Tags } from '@/pions/tagging/Tags';
import { TagsAutoComplete } from '@/pions/tagging/TagsAutoComplete';
import type { PickedTag } from '@/pions/tagging/types';
import { IMAGE_SIZE_SOURCES } from '@/ui/looks/cardLayout';
import { CardImage } from '@/ui/media/CardImage';
import { Toast } from '@/ui/overlays/Toast';
import { MiniTags } from '@/ui/tags/MiniTags';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { store } from '../store';

export const title = 'Tags and folder pictures';

const homeId = 'home-1';
const { uri } = require('@/src/images/app/icon.png');
/**
 * The index gives ids 'tag-0' to 'tag-5' and is also the card count, so 'Kitchen' has 0 cards and
 * 'Boiler' 5.
 */
const folders = [
  'Kitchen',
  'Garage',
  'The big kitchen garden behind the house',
  'Kids',
  'Attic',
  'Boiler',
].map((name, index) => ({
  id: `tag-${index}`,
  title: name,
  home: homeId,
  cardCount: index,
  image: { id: name, mediumUrl: uri },
}));
/**
 * Unlike the folders, these have a null id: they are titles with no folder behind them.
 */
const titles = ['Windows', 'Kitchenware', 'Bathroom', 'Insurance', 'Roof'].map((name) => ({
  id: null,
  title: name,
}));

/** What the server would answer. */
function offerTags() {
  // The suggestion lists are filed under this key, so it must be made from the same `homeId` that
  // the components on the page receive.
  const criteria = getTagsCacheKey({ homeId });
  // Twelve actions in all: one for each of the six folders, then six lists. The folders come
  // first, so their cards are in the store before any list that names them.
  for (const action of [
    ...folders.map((createdCard) => cache.addCard({ createdCard })),
    priorityTitles.success({ suggestions: titles }),
    suggestionTags.success({ criteria, type: TAG_TYPES.SUGGESTION, suggestions: titles }),
    suggestionTags.success({ criteria, type: TAG_TYPES.RECENT_TAGS, suggestions: folders }),
    suggestionTags.success({ criteria, type: TAG_TYPES.MOST_USED, suggestions: folders }),
    searchSuggestionTags.success({ criteria, type: TAG_SEARCH_TYPES.SUGGESTION_TITLES, suggestions: titles }),
    searchSuggestionTags.success({ criteria, type: TAG_SEARCH_TYPES.MOST_USED, suggestions: folders }),
  ])
    store.dispatch(action);
}

/**
 * A text input with its completion list. Typing changes the search string, and picking an entry
 * goes through the same setter, so the picked text becomes the new search. The input's position
 * and width are fixed numbers here, not measured.
 */
function Typing({ position }: { position: 'top' | 'bottom' }) {
  const [text, setText] = useState('');
  return (
    <View>
      <TextInput
        placeholder={`Type "ki": ${position}`}
        value={text}
        onChangeText={setText}
        style={[FontStyle.TEXT_BIG, { padding: Padding.SMALL }]}
      />
      <TagsAutoComplete
        homeId={homeId}
        searchString={text}
        onPress={setText}
        position={position}
        inputPosition={500}
        inputContentSize={{ width: 300 }}
        leftPadding={Padding.SMALL}
        showTitlePrioList
      />
    </View>
  );
}

export default function TagsPage() {
  // The initializer is used for its side effect: it runs during the first render, before the
  // children read the store. An effect would run only after they had rendered once. The state
  // itself is not used.
  useState(offerTags);
  // An Immutable list that starts with 'Kitchen' and 'Garage'; the dark section relies on that for
  // `take(1)`.
  const [tags, setTags] = useState(toImmutable<PickedTag[]>(folders.slice(0, 2)));
  const [isTagging, setTagging] = useState(false);
  const all = toImmutable<PickedTag[]>(folders);
  // Reads the title with `get`, so it needs an Immutable tag and not one of the plain objects in
  // `folders`.
  const tell = (tag: { get(key: 'title'): string }) => void Toast({ message: tag.get('title') });
  const picture = { imageSizeSource: IMAGE_SIZE_SOURCES.MICROCARDS, backgroundColor: Color.VORLA_SAND };

  // The four pictures cover a wide image, a tall one marked as a document, a placeholder alone,
  // and neither. In the second MiniTags the highlighted 'tag-1' is 'Garage'. Either `edit` opens
  // the one overlay, and since `save` is the state setter, what it saves replaces the whole list.
  return (
    <Page>
      <Section title="CardImage">
        <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
          <CardImage {...picture} imageUrl={uri} imageWidth={800} imageHeight={400} />
          <CardImage {...picture} imageUrl={uri} imageWidth={400} imageHeight={800} isDocument />
          <CardImage {...picture} placeholder={uri} />
          <CardImage {...picture} />
        </View>
      </Section>
      <Section title="MiniTags">
        <MiniTags tags={all} parentWidth={180} onPressMiniTag={tell} />
        <MiniTags tags={all} parentWidth={340} highlightMinitagId="tag-1" highlightedColor={Color.BLUE_90} />
      </Section>
      <Section title="Tags">
        <Tags tags={tags} onPress={tell} edit={() => setTagging(true)} />
      </Section>
      <Section title="On a dark ground" ground={Color.EVENT_KEY}>
        <Tags tags={tags.take(1)} isLightMode={false} edit={() => setTagging(true)} />
      </Section>
      <Section title="TagsAutoComplete">
        <Typing position="top" />
        <Typing position="bottom" />
      </Section>
      <TaggingOverlayContainer
        visible={isTagging}
        homeId={homeId}
        tags={tags}
        save={setTags}
        close={() => setTagging(false)}
      />
    </Page>
  );
}
