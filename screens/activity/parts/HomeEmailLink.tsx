/*
 * Shows the email address of the current home as small blue text; a press opens an alert with
 * buttons to copy the address or to save it as a contact. The address and the home's title are
 * both read from the store by the current home's id, so the text and the alert follow a change of
 * home.
 */
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { showAlert } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { getHomeEmailById, getHomeTitleById } from '@/data/homes/selectors';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { createHomeContact } from '@/ui/device/contacts';
import { HapticFeedback } from '@/ui/device/haptics';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { Color, FontStyle } from '@/ui/tokens';

/** The address to which mail for the home in view can be sent. It can be copied, or kept among the contacts. */
export function HomeEmailLink() {
  const homeId = useSelector(currentHomeId);
  // Null or undefined becomes an empty string, so copying and saving get a string in either case.
  // `InboxPlaceholder` renders this link only when there is an address.
  const email = useSelector((state: RootState) => getHomeEmailById(state, homeId)) ?? '';
  const home = useSelector((state: RootState) => getHomeTitleById(state, homeId));

  const saveContact = () => void createHomeContact(home, email, actionOverlays.savedToContacts);

  const offer = () => {
    HapticFeedback.trigger('impactHeavy');
    const copy = { text: t('settings.homeInfoList.alertCopyButton'), onPress: () => copyToClipboard(email) };
    const save = { text: t('settings.homeInfoList.alertSaveButton'), onPress: saveContact };
    const cancel = { text: t('header.cancel'), style: 'cancel' as const };
    showAlert(t('settings.homeInfoList.alertTitle', { home }), t('settings.homeInfoList.alertText'), [
      cancel,
      save,
      copy,
    ]);
  };

  // A tap and a long press share one handler, so either brings up the same three choices.
  return (
    <Touchable onPress={offer} onLongPress={offer}>
      <Text style={styles.address}>{email}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  address: { ...FontStyle.TEXT_SMALL, fontSize: 10, color: Color.BUTTON_BLUE_TEXT_COLOR },
});
