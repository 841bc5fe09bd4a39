/*
 * Shows the shared plain page with ReceiptContent as its title.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ReceiptContentScreen = () => <PlainPage title="ReceiptContent" />;
