import { useListWidth } from '@/ui/layers/useFrame';
import { getCardMeasures } from '@/ui/looks/cardLayout';

/** The measures of cards for the page as wide as it is now. */
export const useCardMeasures = () => getCardMeasures(useListWidth());
