/*
 * Lets a person choose a status, describe it and send both as a report. `useReport` holds the
 * draft and does the sending; the form shows its values and passes each edit back through
 * `change`. The send button appears once something differs from the current status or a
 * description has been written.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useRemoteFlag } from '@/core/remoteConfig';
import { ActionButton } from '@/ui/buttons/ActionButton';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, FontStyle, layoutType, Padding, rowType } from '@/ui/tokens';
import { type AssetStatus, isKnownStatus, STATUSES, statusColor } from '../assetHelpers';
import { statusText } from './HistoryRow';
import { useReport } from './useReport';

/** Says how an asset stands now. */
export function ReportForm({ id, status }: { id: string; status?: string | null }) {
  // A missing or unknown status counts as `other`. Choosing `other` for such an asset is therefore
  // no change, and does not bring up the send button.
  const current: AssetStatus = isKnownStatus(status) ? status : 'other';
  const { report, change, isBegun, isSending, isHomeTold, send } = useReport(id, current);
  const canMail = useRemoteFlag('mail').value;

  // The note that the home was told shares its place with the button, so it gives way as soon as a
  // new report is begun.
  return (
    <View>
      <RowsList
        layoutType={layoutType.list}
        data={[
          {
            content: [
              {
                type: rowType.accordion,
                title: t('assetView.status'),
                value: statusText(report.status),
                valueIconColor: statusColor(report.status),
                valueIconSize: 'small',
                selected: report.status,
                collapsibleData: STATUSES.map((choice) => ({
                  label: statusText(choice),
                  value: choice,
                  // Choosing the current status again takes the change back: with no description,
                  // the button goes away.
                  onPress: () => change({ status: choice }),
                })),
              },
              {
                type: rowType.freeDescription,
                placeholder: t('assetView.description'),
                value: report.description,
                multiline: true,
                blurOnSubmit: false,
                // Spaces alone do not begin a report, since `isBegun` looks at the trimmed text.
                onChangeText: (description) => change({ description }),
              },
              {
                type: rowType.toggle,
                title: t('assetView.tellHome'),
                value: report.tellsHome,
                // Hiding the row does not reset the choice, which stays in the draft.
                onValueChange: (tellsHome) => change({ tellsHome }),
                hidden: !canMail || !isBegun,
              },
            ],
          },
        ]}
      />
      {isBegun ? (
        <ActionButton
          title={t('assetView.send')}
          size="large"
          loading={isSending}
          disabled={isSending}
          onPress={send}
          containerStyle={styles.button}
        />
      ) : (
        isHomeTold && (
          <Text role="status" style={styles.told}>
            {t('assetView.told')}
          </Text>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { marginHorizontal: Padding.MEDIUM, marginBottom: 2 * Padding.MEDIUM },
  told: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_60, margin: Padding.MEDIUM, marginTop: 0 },
});
