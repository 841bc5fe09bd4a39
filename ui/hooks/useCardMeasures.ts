import { getCardMeasures } from '@/ui/components/cardLayout';
import { usePageWidth } from '@/ui/layers/useFrame';

/** The measures of cards for the page as wide as it is now. */
export const useCardMeasures = () => getCardMeasures(usePageWidth());
