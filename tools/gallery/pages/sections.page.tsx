/*
 * Shows section headers, page indicators and suggestion strips in their variants. Two pieces of
 * state make it respond: whether the second header is open, and which folder suggestions are left
 * after dismissals. Pressing a suggestion raises a toast with its title.
 */
import { useState } from 'react';
import type { ImmutableSuggestion } from '@/data/suggestions/actions';
import { AppIcons } from '@/ui/icons/registry';
import { Toast } from '@/ui/overlays/Toast';
import { Indicators } from '@/ui/sections/Indicators';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { SuggestionList } from '@/ui/suggestions/SuggestionList';
import { Color, Padding } from '@/ui/tokens';
import { Page, Section } from '../Page';
import { folderSuggestions, pionSuggestions } from '../suggestionExamples';

export const title = 'Sections and suggestions';

const tell = (suggestion: ImmutableSuggestion) => void Toast({ message: suggestion.get('title') });
const menuItems = [{ label: 'Reorder', description: 'Drag the tiles', icon: AppIcons.PEN.free }];
/**
 * Shared by the four strips. The negative margin lets them reach Padding.MEDIUM further out on
 * either side than their container would place them.
 */
const strip = { onPress: tell, containerStyle: { marginHorizontal: -Padding.MEDIUM } };

export default function Sections() {
  const [open, setOpen] = useState(false);
  // Starts from the shared examples but never changes them, as filtering makes a new list. The
  // strips on the dark ground read the examples directly, so they still show a suggestion that was
  // dismissed here.
  const [folders, setFolders] = useState(folderSuggestions);
  // Compares by identity: the strip has to hand back the very object it was given, since an equal
  // copy would remove nothing.
  const dismiss = (gone: ImmutableSuggestion) => setFolders(folders.filter((folder) => folder !== gone));

  // Pressing the second header toggles `open` and its chevron turns by 180 degrees, whereas 'Show
  // all' only ever opens. The last strip joins the examples to themselves, so each suggestion
  // occurs twice in its data.
  return (
    <Page>
      <Section title="SectionHeader">
        <SectionHeader
          id="recent"
          homeId="home-1"
          title="Recent"
          icon={AppIcons.DOCUMENT.squared}
          counter={1500}
          menuItems={menuItems}
          withChangePlateSizeOption
        />
        <SectionHeader
          id="account"
          title="A section whose title is far too long for it"
          chevron
          chevronStyle={open && { transform: [{ rotate: '180deg' }] }}
          onPress={() => setOpen(!open)}
          subtitle="Show all"
          onSubtitlePress={() => setOpen(true)}
        />
      </Section>
      <Section title="Indicators" ground={Color.VORLA_MOLE}>
        <Indicators pages={3} currentPage={1} showCameraIndicator />
        <Indicators pages={40} currentPage={30} inverted />
      </Section>
      <Section title="SuggestionList">
        <SuggestionList {...strip} title="Suggestions" data={folders} onDismissSuggestion={dismiss} />
        <SuggestionList {...strip} data={pionSuggestions} isPionSuggestions />
      </Section>
      <Section title="On a dark folder; as titles" ground={Color.EVENT_KEY}>
        <SuggestionList {...strip} data={folderSuggestions.take(1)} explanationType="dark" />
        <SuggestionList {...strip} data={folderSuggestions.concat(folderSuggestions)} cardTitleMode />
      </Section>
    </Page>
  );
}
