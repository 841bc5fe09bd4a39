/*
 * Names the events and buttons of the share sheet and passes them on to analytics.
 */
import { Analytics, type EventParams } from '@/core/analytics/analytics';

export const SHARE_EVENTS = { NOOP: 'NOOP', SHARE_BUTTON_PRESSED: 'share_button_pressed' } as const;

export const BUTTON_TYPES = {
  CANCEL: 'btn_sharetovorla_cancel',
  INBOX: 'btn_sharetovorla_save_to_inbox',
  OPEN_APP: 'open_app',
  SAVE_AND_OPEN_APP: 'btn_sharetovorla_save_and_open',
} as const;

/**
 * The source is spread last, so params cannot replace it.
 */
export const ShareAnalytics = {
  logEvent: (event: string = SHARE_EVENTS.NOOP, params: EventParams = {}) =>
    void Analytics.logEvent(event, { ...params, source: 'ShareToVorla' }),
};
