/*
 * Holds the contents of the four About sections, each a table of rows that run a handler when
 * pressed. The handlers for learning, platforms and rating come in as props, while sharing and
 * contact are wired up here. The recommend rows that a build has no use for stay in the list with
 * hidden set, which keeps the decision beside the row.
 */
import { openContactSupportComposer } from '@/core/alerts/support';
import { EVENTS } from '@/core/analytics/events';
import { IS_IN_STORE } from '@/core/constants/app';
import { HAS_RECOMMEND_LINK } from '@/core/i18n/links';
import { t } from '@/core/i18n/translate';
import { type WithShareText, withShareText } from '@/ui/device/share';
import type { AppImage } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import { iconSize, rowType } from '@/ui/tokens';
import { SectionRows } from '../../SectionRows';
import { logPress } from './logPress';

/**
 * The common shape of a row. Callers spread it to add what a single row needs, such as iconStyle
 * or hidden.
 */
const row = (title: string, icon: AppImage, onPress: () => void) => ({
  type: rowType.value,
  iconSize: iconSize.normal,
  title,
  icon,
  onPress,
});

type LearnProps = { openTutorials: () => void; openPrivacy: () => void };
export const VorlaLearnSection = ({ openTutorials, openPrivacy }: LearnProps) => (
  <SectionRows
    rows={[
      row(t('settings.aboutOptions.faq'), AppIcons.TUTORIAL.rich, openTutorials),
      row(t('settings.aboutOptions.privacy'), AppIcons.INTEGRITY.free, openPrivacy),
    ]}
  />
);

type PlatformsProps = { openAppInGooglePlay: () => void };
export const VorlaPlatformsSection = ({ openAppInGooglePlay }: PlatformsProps) => (
  <SectionRows
    rows={[
      {
        ...row(t('settings.aboutOptions.googlePlay'), AppIcons.GOOGLE_PLAY.free, openAppInGooglePlay),
        iconStyle: { width: 27, height: 27 },
      },
    ]}
  />
);

type RecommendProps = { rateApp: () => void } & WithShareText;
/**
 * withShareText supplies shareText, so the listing passes just rateApp. The two rows hide on
 * conditions of their own, and the listing shows the section if one of these holds, so it does not
 * open empty.
 */
export const VorlaRecommendSection = withShareText(({ rateApp, shareText }: RecommendProps) => {
  const handleRecommendVorla = () => {
    // Logged before sharing starts, so the press counts whether or not anything is shared.
    logPress(EVENTS.TAP_RECOMMEND_VORLA);
    void shareText('Recommend Vorla', t('settings.recommendText'));
  };
  return (
    <SectionRows
      rows={[
        {
          ...row(t('settings.aboutOptions.recommend'), AppIcons.RECOMMEND.free, handleRecommendVorla),
          hidden: !HAS_RECOMMEND_LINK,
        },
        {
          ...row(t('settings.aboutOptions.rating'), AppIcons.STAR.free, rateApp),
          hidden: !IS_IN_STORE,
        },
      ]}
    />
  );
});

/**
 * The three rows lead to the same composer and differ in title and icon; nothing here tells it
 * which one was pressed.
 */
export const VorlaContactSection = () => (
  <SectionRows
    rows={[
      row(t('aboutVorla.contact.reportBug'), AppIcons.BUG.free, openContactSupportComposer),
      row(t('aboutVorla.contact.suggestFeature'), AppIcons.BULB.free, openContactSupportComposer),
      row(t('aboutVorla.contact.talkToUs'), AppIcons.CHAT.free, openContactSupportComposer),
    ]}
  />
);
