/*
 * Renders a PlainPage with a fixed title, marked as a tab.
 */
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const TasksListsMainViewScreen = () => <PlainPage title="TasksListsMainView" isTab />;
