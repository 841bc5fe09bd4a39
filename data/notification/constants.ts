/** The keys of a person's notification settings. The server obeys them; one that is missing counts as on. */
export const NotificationTypes = {
  receivePushInfoAddedByUser: 'receivePushInfoAddedByUser',
  receivePushInfoUpdatedByUser: 'receivePushInfoUpdatedByUser',
  receivePushInfoProvidedByVorla: 'receivePushInfoProvidedByVorla',
  receivePushNewTodoAndTip: 'receivePushNewTodoAndTip',
  receivePushActivityReminder: 'receivePushActivityReminder',
  sendPushInfoAddedByMe: 'sendPushInfoAddedByMe',
  sendPushInfoUpdatedByMe: 'sendPushInfoUpdatedByMe',
  sendEmailInfoAddedByVorla: 'sendEmailInfoAddedByVorla',
} as const;
