/*
 * Draws the field for a film's address, with a circle beside it while a save is running. Pressing
 * the field starts editing through the address object that the caller owns. Boolean lets any text
 * through that is not empty, so refusing a wrong address is left to the isValid that YouTubePion
 * gives to useAddress.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { openYouTube } from '@/core/links';
import { AppIcons } from '@/ui/icons/registry';
import { CENTRED, Color } from '@/ui/tokens';
import { AddressField } from '../../address/AddressField';
import { SavingCircle } from '../../address/SavingCircle';
import type { Address } from '../../address/useAddress';

/**
 * Built at each render, so the label is translated then. It is offered only where the film must
 * come from that site.
 */
const videoSite = () => ({ label: t('video.openYouTube'), icon: AppIcons.YOUTUBE.free, open: openYouTube });

type Props = {
  address: Address;
  /** Only a film of the video site will do. */
  isFromSite: boolean;
  isSaving: boolean;
};

/** Where the address of a film is typed while it has none. */
export const AddressEntry = ({ address, isFromSite, isSaving }: Props) => (
  <View style={styles.row}>
    {isSaving && (
      <View style={styles.saving}>
        <SavingCircle />
      </View>
    )}
    <AddressField
      address={address}
      placeholder={t(isFromSite ? 'pion.youtube.placeholder' : 'pion.youtube.placeholderVideo')}
      accepts={Boolean}
      source={isFromSite ? videoSite() : undefined}
      onPress={address.edit}
      testID="Pions.YouTubePion.EnterYouTubeLink"
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  saving: {
    ...CENTRED,
    width: 34,
    height: 34,
    borderRadius: 7.84,
    marginRight: 12,
    backgroundColor: Color.BLACK_10,
  },
});
