import { isWeb } from './config';

/** The name by which automated tests find an element. On Android it is the accessibility label. */
export const testProps = (id: string, notAccessible = false) => ({
  ...(isWeb ? { testID: id } : { accessibilityLabel: id }),
  ...(notAccessible ? { accessible: false } : undefined),
});
