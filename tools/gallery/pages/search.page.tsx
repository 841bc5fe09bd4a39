/*
 * Shows the search bars, title selectors, currency pickers and a searchable list side by side.
 * Most controls merely report through `tell`, and `result` is drawn above the page. The searchable
 * list is the exception: the two buttons in its section set `mode`, which both opens the list and
 * decides how it behaves.
 */
import { useState } from 'react';
import { RouteNames } from '@/core/routeNames';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { CurrencyPicker } from '@/ui/pickers/CurrencyPicker';
import { HomeSwitcherHeader } from '@/ui/pickers/HomeSwitcherHeader';
import { PionSearch } from '@/ui/pickers/PionSearch';
import { SearchableList } from '@/ui/pickers/SearchableList';
import { SEARCH_MODES, type SearchMode } from '@/ui/pickers/searchOptions';
import { TitleSelectorButton } from '@/ui/pickers/TitleSelectorButton';
import { Color } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Searching and choosing';

const DARK = { color: Color.BLACK_100, showShadow: false };
/**
 * Ids are the lower-cased titles, so 'Arboga' gets 'arboga'; two towns with the same title would
 * share an id.
 */
const towns = ['Alingsås', 'Arboga', 'Arvika', 'Uppsala', 'Älmhult'].map((title) => ({
  id: title.toLowerCase(),
  title,
}));

export default function Searching() {
  const { tell, result } = useResult();
  // Undefined means that the list is closed, so no separate flag for visibility is needed.
  const [mode, setMode] = useState<SearchMode>();
  // Both search bars spread these same handlers, so a reported query or exit does not tell which
  // bar it came from.
  const reports = { onQueryChange: tell('query'), onExit: tell('exit') };

  // SearchableList stands beside Page, not within a section, and is shown while `mode` is set.
  // Only the ENTER mode starts with 'Uppsala' filled in; the other gets no default. Submitting a
  // town only reports it, and `mode` is cleared by onClose alone.
  return (
    <>
      {result}
      <Page>
        <Section title="Search bar: with the home switcher, on the move screen">
          <PionSearch hostedScreen={RouteNames.SEARCH} onChangeHome={tell('home')} {...reports} />
          <PionSearch hostedScreen={RouteNames.MOVE_PION} defaultText="Kitchen" {...reports} />
        </Section>
        <Section title="Titles">
          <HomeSwitcherHeader
            title="The flat by the old harbour in Whitby"
            onChangeHome={tell('home')}
            {...DARK}
          />
          <HomeSwitcherHeader title="Disabled" disabled {...DARK} />
        </Section>
        <Section title="Over a photo" ground={Color.EVENT_KEY}>
          <TitleSelectorButton title="Filter" triangleSize={14} onPress={tell('filter')} />
        </Section>
        <Section title="Searchable list" row>
          <SelectorButton title="Listed only" onPress={() => setMode(SEARCH_MODES.SEARCH)} />
          <SelectorButton title="Or free text" onPress={() => setMode(SEARCH_MODES.ENTER)} />
        </Section>
        <Section title="Currency" row>
          <CurrencyPicker onChange={tell('currency')} />
          <CurrencyPicker outlined defaultCurrency="NOK" onChange={tell('currency')} />
        </Section>
      </Page>
      <SearchableList
        visible={Boolean(mode)}
        mode={mode}
        options={towns}
        defaultValue={mode === SEARCH_MODES.ENTER ? 'Uppsala' : undefined}
        onSubmit={tell('town')}
        onClose={() => setMode(undefined)}
      />
    </>
  );
}
