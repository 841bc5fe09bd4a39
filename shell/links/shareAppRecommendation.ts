/*
 * Shares a translated recommendation text, without waiting for the outcome.
 */
import { t } from '@/core/i18n/translate';
import { shareText } from '@/ui/device/share';

export const shareAppRecommendation = () => void shareText('Recommend Vorla', t('settings.recommendText'));
