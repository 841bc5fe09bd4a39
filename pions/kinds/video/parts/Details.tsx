/*
 * Lays out a film's title, a small picture, its uploader and its length in one column. The picture
 * and the uploader are chosen apart, but both choices branch on the source that sourceOf gives. A
 * source that is neither YouTube nor a file gives undefined in both, which leaves out the
 * picture's box and keeps the uploader's line empty.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { VideoPionSources } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { userId } from '@/core/session/selectors';
import { userImageUrl } from '@/data/general/selectors';
import type { Pion } from '@/data/records';
import { CachedImage } from '@/ui/components/CachedImage';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { getLengthDisplay } from './length';
import { sourceOf } from './source';

const CHANNEL = 32;

/** Who stands behind the film: its channel, the file itself, or the person who took it. Null keeps the place free. */
function useChannelPicture(video: Pion) {
  // Both selectors run before the first return, since hooks must be called in the same order on
  // each render.
  const ownId = useSelector(userId);
  const ownPicture = useSelector(userImageUrl);
  const source = sourceOf(video);
  // An empty or absent address becomes null, which draws the 32 by 32 box with nothing in it;
  // undefined would drop the box and move the text left.
  if (source === VideoPionSources.youtube) return video.payload?.channelThumbnailUrl || null;
  if (source !== VideoPionSources.file) return undefined;
  // A description outranks the person: even one's own film shows the file icon once it has one.
  if (video.description) return AppIcons.FILES.squared;
  return video.createdBy?.id === ownId ? ownPicture : undefined;
}

function getUploader(video: Pion) {
  const source = sourceOf(video);
  if (source === VideoPionSources.youtube) return video.uploadedBy;
  if (source !== VideoPionSources.file) return undefined;
  // The recording date counts only beside a title; if either is missing, the creator's first name
  // stands here.
  const recorded = video.urlTitle && video.file?.recordedDate;
  return recorded ? getLocalizedDateString(recorded) : video.createdBy?.firstName;
}

/** What is known of a film, beside its picture. */
export function Details({ video }: { video: Pion }) {
  const picture = useChannelPicture(video);
  return (
    <View style={styles.column}>
      <Text numberOfLines={3} style={styles.title}>
        {video.urlTitle}
      </Text>
      <View style={styles.row}>
        {picture !== undefined && (
          <View style={styles.channel}>
            {picture && <CachedImage source={picture} style={StyleSheet.absoluteFill} />}
          </View>
        )}
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.uploader}>
            {getUploader(video)}
          </Text>
          <Text style={styles.length}>{getLengthDisplay(video.duration, video.file?.duration)}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: 'space-between', marginLeft: Padding.SMALL },
  title: { ...FontStyle.TEXT_NORMAL, lineHeight: 17, color: Color.BLACK_100 },
  row: { flexDirection: 'row', alignItems: 'center' },
  channel: {
    width: CHANNEL,
    height: CHANNEL,
    borderRadius: 6,
    marginRight: Padding.SMALL,
    overflow: 'hidden',
  },
  facts: { flexShrink: 1 },
  uploader: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_100 },
  length: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_70 },
});
