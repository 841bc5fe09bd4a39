/*
 * Fetches what a linked page says of itself and lays it out as a still, a text and the name of the
 * site. Until an answer comes, or when none does, the parts fall back on the globe icon and on a
 * name taken from the link itself.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { isImageURL, isVideoUrl } from '@/core/links';
import { fetchLinkPreview, type LinkPreview } from '@/core/request/linkPreview';
import { DOT_SYMBOL } from '@/pions/frame/pionTexts';
import { CachedImage } from '@/ui/components/CachedImage';
import { useProbe } from '@/ui/hooks/useProbe';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Still } from './parts/Still';

const SITE_ICON = 32;

/**
 * 'films.example/a.mp4' gives 'a.mp4'. Without a slash lastIndexOf is -1, so the slice starts at 0
 * and the whole text is returned.
 */
const fileNameIn = (url: string) => url.slice(url.lastIndexOf('/') + 1);

/**
 * The title is shown only in front of a description, with the dot between them.
 */
function textOf({ title, description }: LinkPreview) {
  return title && description ? `${title} ${DOT_SYMBOL} ${description}` : description;
}

/** What a link to a film somewhere leads to: a picture, what its page says of it, and the site. */
export function UrlPreview({ url, withSiteName = true }: { url: string; withSiteName?: boolean }) {
  /** Without an answer, the link has only its own name. */
  const preview = useProbe(url, fetchLinkPreview) ?? {};
  const { image, icon, siteName } = preview;
  // Decides the name used when the page gives none: a picture or film is called by its file name,
  // any other link by its full address.
  const isFile = isImageURL(url) || isVideoUrl(url);

  // The key on Still makes React mount a new one when the picture's address arrives or changes, so
  // nothing is carried over from the one before.
  return (
    <View style={styles.row}>
      <Still key={image} uri={image} />
      <View style={styles.texts}>
        <Text numberOfLines={3} style={styles.text}>
          {textOf(preview)}
        </Text>
        <View style={styles.site}>
          {icon ? (
            <CachedImage source={{ uri: icon }} style={styles.icon} />
          ) : (
            <Image aria-hidden source={AppIcons.GLOBE.squared} style={styles.icon} />
          )}
          {withSiteName && (
            <Text numberOfLines={1} style={styles.name}>
              {siteName || (isFile ? fileNameIn(url) : url)}
            </Text>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  texts: { flex: 1, justifyContent: 'space-between', marginLeft: Padding.SMALL },
  text: { ...FontStyle.TEXT_NORMAL, lineHeight: 17, color: Color.BLACK_100 },
  site: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: SITE_ICON, height: SITE_ICON, borderRadius: 6, marginRight: Padding.SMALL },
  name: { ...FontStyle.TEXT_SMALL, flexShrink: 1, color: Color.BLACK_100 },
});
