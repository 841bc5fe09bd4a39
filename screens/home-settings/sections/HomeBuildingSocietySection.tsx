import { t } from '@/core/i18n/translate';
import { RowsList } from '@/ui/rows/RowsList';
import type { FactSectionProps } from '../types';
import { useTypedFact } from '../useTypedFact';

type Props = Pick<FactSectionProps<'buildingSocietyInfo'>, 'sectionId'>;

/** The society or community that the home is part of. */
export function HomeBuildingSocietySection({ sectionId }: Props) {
  const name = useTypedFact('societyName', sectionId);
  const number = useTypedFact('societyNumber', sectionId);
  const website = useTypedFact('societyURL', sectionId);
  const row = { type: 'combined', placeholder: t('homeSettingsScreen.enter'), chevron: true } as const;

  return (
    <RowsList
      layoutType="list"
      data={[
        {
          content: [
            { ...row, title: t('homeSettingsScreen.buildingSocietyInfo.societyName'), ...name },
            { ...row, title: t('homeSettingsScreen.buildingSocietyInfo.societyNumber'), ...number },
            {
              type: 'header',
              title: t('homeSettingsScreen.buildingSocietyInfo.societyURL'),
              placeholder: t('homeSettingsScreen.addURL'),
              returnKeyType: 'done',
              keyboardType: 'url',
              ...website,
              hidden: !name.value && !number.value,
            },
          ],
        },
      ]}
    />
  );
}
