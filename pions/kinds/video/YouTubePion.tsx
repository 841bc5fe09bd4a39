/*
 * Shows a film in the state it is in: uploading, missing, waiting for an address, playing or ready
 * to play. The source of the film decides which addresses are accepted and how it is drawn. A
 * press that reaches open sets isPlaying, which swaps the body for the player and makes the item
 * collapsible, and stop takes both back. The address runs through useAddress and is saved together
 * with a freshly derived source.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { UploadingIndicator } from '@/capture/camera/UploadingIndicator';
import { PionTypes, VideoPionSources } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { ensureURLProtocol, isURL, isVideoUrl, isYT, openLink } from '@/core/links';
import type { RootState } from '@/core/store/types';
import { getHasCreatedByOthersPion } from '@/data/pions/selectors';
import type { Pion } from '@/data/records';
import { ownState } from '@/pions/frame/ownState';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { useTyped } from '@/pions/frame/savePion';
import { useSaving } from '@/pions/frame/useSaving';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { refuseAddress } from '../address/refuseAddress';
import { useAddress } from '../address/useAddress';
import { isShown } from '../isShown';
import { askToCancelUpload } from './askToCancelUpload';
import { AddressEntry } from './parts/AddressEntry';
import { Details } from './parts/Details';
import { InlinePlayer } from './parts/InlinePlayer';
import { getVideoActions } from './parts/menuActions';
import { Still } from './parts/Still';
import { isFilmMissing, sourceOf } from './parts/source';
import { UrlPreview } from './UrlPreview';

/** How far the film has come. A press asks whether to give it up. */
const UploadProgress = ({ video }: { video: Pion }) => (
  <Touchable label={t('controls.loading')} onPress={() => askToCancelUpload(video)} style={styles.upload}>
    <Still>
      <UploadingIndicator requestId={video.file?.requestId ?? ''} style={StyleSheet.absoluteFill} />
    </Still>
  </Touchable>
);

/**
 * A film: of the video site, from somewhere else on the web, or one that a member took. It plays in its place. One that
 * has not arrived, or never will, shows only where it is sent from, or where it has a title.
 */
export const YouTubePion = ownState(function Video(props: PionKindProps) {
  const pion = useTyped(props.pion, 'urlTitle');
  const video = toPlain(pion);
  const { url, file } = video;
  const source = sourceOf(video);
  const isFromSite = source === VideoPionSources.youtube;

  const [isPlaying, setPlaying] = useState(false);
  const hasNewPion = useSelector((state: RootState) => getHasCreatedByOthersPion(state, pion));
  const { save, isSaving } = useSaving();
  const address = useAddress(props, {
    isValid: (typed) => !typed || !isFromSite || isYT(typed),
    onRefuse: refuseAddress,
    onSave: (typed) => {
      // The source follows the address at each save, so a web film that is given an address of the
      // video site becomes one of that site. Both fields go out in one save and cannot drift
      // apart.
      const videoSource = isYT(typed) ? VideoPionSources.youtube : VideoPionSources.url;
      return save(pion, { url: typed, videoSource });
    },
  });

  // Closing the player also updates the view status of the film, with the card taken from the
  // record.
  const stop = () => {
    updatePionViewStatus({ pion, cardId: pion.get('card') });
    setPlaying(false);
  };

  // This stands below the hooks, since they have to run in every render, also when the item is
  // hidden.
  if (!isShown(pion)) return null;

  // The order of the checks matters. An upload comes first because such a film may have no address
  // yet and would otherwise be taken for a missing or an empty one. The player comes before the
  // previews, so that it replaces them while the film plays.
  const renderBody = (press: () => void) => {
    if (file?.upload) return <UploadProgress video={video} />;
    if (isFilmMissing(video)) return null;
    if (!url) return <AddressEntry address={address} isFromSite={isFromSite} isSaving={isSaving} />;
    if (isPlaying) return <InlinePlayer url={address.text} />;

    if (source === VideoPionSources.url && isURL(address.text)) {
      const openPage = () => void openLink(ensureURLProtocol(address.text), { outside: true });
      return (
        <Touchable onPress={isVideoUrl(address.text) ? press : openPage}>
          <UrlPreview url={address.text} />
        </Touchable>
      );
    }
    // Films of the video site and of the home's own end here, as does a web film whose text is no
    // valid address. An empty thumbnail gives way to the picture of the file.
    return (
      <View style={styles.row}>
        <Touchable label={t('media.video.play')} onPress={press}>
          <Still uri={video.thumbnailUrl || file?.mediumUrl} />
        </Touchable>
        <Details video={video} />
      </View>
    );
  };

  // open sets the player by whether there is an address, so a press on a film without one changes
  // nothing. Expanding is offered only during play, where it serves as the Close button that calls
  // stop.
  return (
    <PionKind
      {...props}
      type={PionTypes.YOUTUBE}
      open={() => setPlaying(Boolean(url))}
      pressFields={{ video_url: url }}
      // A film of the home's own is found by its file, whose address may change.
      savedWithTitle={source === VideoPionSources.file ? undefined : address.savedWithTitle}
      save={save}
      hasNewPion={hasNewPion}
      expanded={isPlaying}
      toggleExpanded={stop}
      shouldBeExpandable={isPlaying}
      collapseText={t('pion.close')}
      containerStyle={styles.overflowing}
      actions={getVideoActions(pion, address.text)}
    >
      {renderBody}
    </PionKind>
  );
});

const styles = StyleSheet.create({
  overflowing: { overflow: 'visible' },
  row: { flexDirection: 'row' },
  upload: { alignSelf: 'flex-start' },
});
