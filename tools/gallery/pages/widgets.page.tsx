/*
 * Lays out small display components in fixed variants, so that their looks can be compared side by
 * side. The page has no state and its one press handler does nothing. Two records and one bundled
 * picture supply nearly all of the content, and the sections differ mainly in the props they pass.
 */
import { Asset } from 'expo-asset';
import { fromJS } from 'immutable';
import { Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Tag } from '@/ui/buttons/Tag';
import { Ellipsis } from '@/ui/components/Ellipsis';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { ProgressiveCachedImage } from '@/ui/components/ProgressiveCachedImage';
import { SearchHighlighter } from '@/ui/components/SearchHighlighter';
import { UploadingImage } from '@/ui/components/UploadingImage';
import { VorlaLogoTitle } from '@/ui/components/VorlaLogoTitle';
import { Color, FontStyle } from '@/ui/tokens';
import { Page, Section } from '../Page';

export const title = 'Chips and widgets';

/**
 * One bundled picture serves as the tag image, the upload preview and the progressive image, so
 * those need no network service of their own.
 */
const { uri } = Asset.fromModule(require('@/src/images/various/defaultHome.png'));
/**
 * The tags are given Immutable maps here rather than plain objects, and fromJS converts nested
 * values as well.
 */
const plain = fromJS({ title: 'Kitchen' });
/**
 * Differs from the plain record by its nested image, which lets the rich and header tags be seen
 * with a picture and without.
 */
const pictured = fromJS({ title: 'Sommarstugan', image: { mediumUrl: uri } });

/**
 * The variants include the edges: a tag with an empty title, progress that is left out, partial or
 * complete, and an image address that leads to no picture, where the text must stay readable on
 * the background colour. In the highlighter sample, kitchen occurs once with a capital and once
 * without, and sin is only a part of the word sink.
 */
export default function Widgets() {
  return (
    <Page>
      <Section title="Tag" row ground={Color.VORLA_SAND_MEDIUM}>
        <Tag tag={plain} isLightMode onPress={() => {}} />
        <Tag tag={plain} />
        <Tag tag={fromJS({ title: '' })} customColor={Color.IOS_BLUE} />
        <Tag tag={plain} isRichTag />
        <Tag tag={pictured} isRichTag />
        <Tag tag={plain} isHeaderTag />
        <Tag tag={pictured} isHeaderTag />
        <Tag tag={pictured} highlighterEnabled searchWords="s" highlightStyle={{ color: Color.IOS_BLUE }} />
        <Tag tag={fromJS({ title: t('card.emptyTitleAlert.content') })} isRichTag />
      </Section>
      <Section title="SearchHighlighter">
        <SearchHighlighter
          searchWords={['kitchen', 'sin']}
          textToHighlight="Kitchen: the tap over the kitchen sink"
          textStyle={FontStyle.TEXT_BIG}
          highlightStyle={{ color: Color.IOS_BLUE }}
        />
      </Section>
      <Section title="ProgressCircle, Ellipsis" row ground={Color.EVENT_KEY}>
        <ProgressCircle showsText />
        <ProgressCircle showsText progress={0.4} />
        <ProgressCircle showsText progress={1} width={80} height={80} />
        <ProgressCircle width={16} height={16} />
        <Ellipsis />
        <Ellipsis dotsSize={1} ellipsisColor={Color.WHITE} />
      </Section>
      <Section title="UploadingImage">
        <View style={{ flexDirection: 'row' }}>
          <UploadingImage uri={uri} />
          <UploadingImage uri={uri} hasLeftMargin showUploading size={32} />
          <UploadingImage uri={uri} hasLeftMargin showUploading progress={0.5} />
          <UploadingImage uri={uri} hasLeftMargin showUploading showAlmostUploaded progress={1} />
        </View>
      </Section>
      <Section title="VorlaLogoTitle" row ground={Color.GRAY_6}>
        <VorlaLogoTitle />
        <VorlaLogoTitle title="Dark" theme="dark" />
        <VorlaLogoTitle title="Light" />
        <VorlaLogoTitle unified />
      </Section>
      <Section title="ProgressiveCachedImage">
        <ProgressiveCachedImage
          uri={uri}
          placeholderUrl={uri}
          style={{ height: 160, borderRadius: 12, padding: 12 }}
        >
          <Text style={FontStyle.TITLE_MEDIUM}>Sommarstugan</Text>
        </ProgressiveCachedImage>
        <ProgressiveCachedImage
          uri="/missing.png"
          style={{ height: 60, padding: 12, backgroundColor: Color.WHISPER }}
        >
          <Text style={FontStyle.TEXT_BIG}>An image that did not load</Text>
        </ProgressiveCachedImage>
      </Section>
    </Page>
  );
}
