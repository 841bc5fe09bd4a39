import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import 'dayjs/locale/en-gb';
import 'dayjs/locale/sv';

dayjs.extend(relativeTime);

/** The date library with the languages and the additions that the app uses. */
export { dayjs };
export type DateValue = dayjs.ConfigType;
