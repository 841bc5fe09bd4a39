import { Asset } from 'expo-asset';
import { callEditDocumentNameAlert } from '@/core/alerts/prompt';
import { multiplatformActionSheet } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { createContact } from '@/ui/device/contacts';
import { shareFile, shareImages, shareText } from '@/ui/device/share';
import { callEmptyTitleAlert } from '@/ui/looks/cardLook';
import {
  AnimationTypes,
  actionOverlays,
  hideOverlay,
  showLoadingOverlay,
  showSuccessOverlay,
} from '@/ui/overlays/actionOverlays/actionOverlays';
import { Page, Section } from '../Page';

export const title = 'Overlays, dialogs and sharing';

const nothing = () => {};
const { uri } = Asset.fromModule(require('@/src/images/various/defaultHome.png'));

const sections: Record<string, Record<string, () => void>> = {
  Waiting: {
    Endless: () => showLoadingOverlay({ infiniteLoading: true }),
    Receipt: () => showLoadingOverlay({ infiniteLoading: true, animationType: AnimationTypes.SCAN_RECEIPT }),
    Blocking: () => showLoadingOverlay({ showtime: 2000, tappable: false }),
    Tick: () => showLoadingOverlay(),
    Succeed: () => hideOverlay(),
    Fail: () => hideOverlay({ success: false }),
    Celebrate: showSuccessOverlay,
  },
  Dialogs: {
    Alert: () => callEmptyTitleAlert(nothing, nothing),
    Prompt: () => callEditDocumentNameAlert({ inputFieldValue: 'Faktura' }),
    List: () =>
      multiplatformActionSheet({
        title: t('pion.options'),
        options: [t('header.placeInFolder'), t('header.delete'), t('header.cancel')],
        handleSelection: nothing,
      }),
  },
  Sharing: {
    Text: () => shareText('Paint', 'NCS S 0502-Y'),
    File: () => shareFile(uri, 'image', { name: 'Faktura 3/2024' }),
    Images: () => shareImages([uri, uri]),
    Contact: () =>
      createContact(
        { title: 'Björkvägen 12', label: 'Email', email: 'home@example.com' },
        actionOverlays.savedToContacts,
      ),
  },
  Pictures: actionOverlays,
};

export default function Overlays() {
  return (
    <Page>
      {Object.entries(sections).map(([heading, actions]) => (
        <Section key={heading} title={heading} row>
          {Object.entries(actions).map(([name, action]) => (
            <RoundedButton key={name} title={name} buttonColor="GREY" onPress={action} />
          ))}
        </Section>
      ))}
    </Page>
  );
}
