// Written by `npm run icons` from the tables in tools/icons/: make changes there.
import { type AppImage, entry, lazyProperties } from './entry';

/** Every icon of the app under its key, each drawn in one or more variants. */
export const AppIcons = lazyProperties({
  ACTIVE: () =>
    entry('active', {
      squared: require('@/src/images/iconsApp/active.png') as AppImage,
      free: require('@/src/images/iconsApp/active_free.png') as AppImage,
    }),
  ACTIVITY: () =>
    entry('activityFat', {
      squared: require('@/src/images/iconsApp/activityFat.png') as AppImage,
      free: require('@/src/images/iconsApp/activityFat_free.png') as AppImage,
    }),
  ADD: () =>
    entry('add', {
      squared: require('@/src/images/iconsApp/add.png') as AppImage,
      free: require('@/src/images/iconsApp/add_free.png') as AppImage,
    }),
  ADDRESS: () =>
    entry('address', {
      rich: require('@/src/images/iconsApp/address_rich.png') as AppImage,
    }),
  ADDRESS_BOOK: () =>
    entry('addressBook', {
      rich: require('@/src/images/iconsApp/addressBook_rich.png') as AppImage,
    }),
  APP_STORE: () =>
    entry('appstore', {
      squared: require('@/src/images/iconsApp/appstore.png') as AppImage,
      free: require('@/src/images/iconsApp/appstore_free.png') as AppImage,
    }),
  AR: () =>
    entry('ar', {
      squared: require('@/src/images/iconsApp/ar.png') as AppImage,
      free: require('@/src/images/iconsApp/ar_free.png') as AppImage,
      white: require('@/src/images/iconsApp/ar_white.png') as AppImage,
    }),
  ASPECT: () =>
    entry('aspect', {
      squared: require('@/src/images/iconsApp/aspect.png') as AppImage,
      free: require('@/src/images/iconsApp/aspect_free.png') as AppImage,
    }),
  ATTENTION: () =>
    entry('attention', {
      squared: require('@/src/images/iconsApp/attention.png') as AppImage,
      free: require('@/src/images/iconsApp/attention_free.png') as AppImage,
      round: require('@/src/images/iconsApp/attention_round.png') as AppImage,
    }),
  AVATAR: () =>
    entry('avatar', {
      free: require('@/src/images/iconsApp/avatar_free.png') as AppImage,
    }),
  AVATAR_HOME: () =>
    entry('avatarHome', {
      free: require('@/src/images/iconsApp/avatarHome_free.png') as AppImage,
    }),
  AVATAR_HOME_PHOTO: () =>
    entry('avatarHomePhoto', {
      free: require('@/src/images/iconsApp/avatarHomePhoto_free.png') as AppImage,
    }),
  AVATAR_PHOTO: () =>
    entry('avatarPhoto', {
      free: require('@/src/images/iconsApp/avatarPhoto_free.png') as AppImage,
    }),
  BACK_FAT: () =>
    entry('backFat', {
      free: require('@/src/images/iconsApp/backFat_free.png') as AppImage,
    }),
  BOOK: () =>
    entry('book', {
      rich: require('@/src/images/iconsApp/book_rich.png') as AppImage,
    }),
  BOX: () =>
    entry('box', {
      squared: require('@/src/images/iconsApp/box.png') as AppImage,
      free: require('@/src/images/iconsApp/box_free.png') as AppImage,
      white: require('@/src/images/iconsApp/box_white.png') as AppImage,
      round: require('@/src/images/iconsApp/box_round.png') as AppImage,
    }),
  BRAND: () =>
    entry('brand', {
      squared: require('@/src/images/iconsApp/brand.png') as AppImage,
      free: require('@/src/images/iconsApp/brand_free.png') as AppImage,
      white: require('@/src/images/iconsApp/brand_white.png') as AppImage,
    }),
  BREAK: () =>
    entry('break', {
      squared: require('@/src/images/iconsApp/break.png') as AppImage,
      free: require('@/src/images/iconsApp/break_free.png') as AppImage,
    }),
  BUG: () =>
    entry('bug', {
      squared: require('@/src/images/iconsApp/bug.png') as AppImage,
      free: require('@/src/images/iconsApp/bug_free.png') as AppImage,
    }),
  BULB: () =>
    entry('bulb', {
      squared: require('@/src/images/iconsApp/bulb.png') as AppImage,
      free: require('@/src/images/iconsApp/bulb_free.png') as AppImage,
      off: require('@/src/images/iconsApp/bulb_off.png') as AppImage,
    }),
  CALENDAR: () =>
    entry('calendar', {
      squared: require('@/src/images/iconsApp/calendar.png') as AppImage,
      free: require('@/src/images/iconsApp/calendar_free.png') as AppImage,
      white: require('@/src/images/iconsApp/calendar_white.png') as AppImage,
      rich: require('@/src/images/iconsApp/calendar_rich.png') as AppImage,
    }),
  CALENDAR_FAT: () =>
    entry('calendarFat', {
      squared: require('@/src/images/iconsApp/calendarFat.png') as AppImage,
      free: require('@/src/images/iconsApp/calendarFat_free.png') as AppImage,
      white: require('@/src/images/iconsApp/calendarFat_white.png') as AppImage,
    }),
  CAMERA: () =>
    entry('camera', {
      squared: require('@/src/images/iconsApp/camera.png') as AppImage,
      free: require('@/src/images/iconsApp/camera_free.png') as AppImage,
      white: require('@/src/images/iconsApp/camera_white.png') as AppImage,
    }),
  CATEGORY: () =>
    entry('category', {
      squared: require('@/src/images/iconsApp/category.png') as AppImage,
      free: require('@/src/images/iconsApp/category_free.png') as AppImage,
    }),
  CHANGE_PIN: () =>
    entry('changepin', {
      squared: require('@/src/images/iconsApp/changepin.png') as AppImage,
      free: require('@/src/images/iconsApp/changepin_free.png') as AppImage,
    }),
  CHAT: () =>
    entry('chat', {
      squared: require('@/src/images/iconsApp/chat.png') as AppImage,
      free: require('@/src/images/iconsApp/chat_free.png') as AppImage,
      white: require('@/src/images/iconsApp/chat_white.png') as AppImage,
      rich: require('@/src/images/iconsApp/chat_rich.png') as AppImage,
    }),
  CHECKMARK: () =>
    entry('checkmark', {
      squared: require('@/src/images/iconsApp/checkmark.png') as AppImage,
      free: require('@/src/images/iconsApp/checkmark_free.png') as AppImage,
      white: require('@/src/images/iconsApp/checkmark_white.png') as AppImage,
    }),
  CHECKMARK_GREEN: () =>
    entry('checkmarkGreen', {
      free: require('@/src/images/iconsApp/checkmarkGreen_free.png') as AppImage,
    }),
  CHEVRON_RIGHT: () =>
    entry('chevronRight', {
      orange: require('@/src/images/iconsApp/chevronRight_orange.png') as AppImage,
    }),
  CLEAR: () =>
    entry('clear', {
      squared: require('@/src/images/iconsApp/clear.png') as AppImage,
      free: require('@/src/images/iconsApp/clear_free.png') as AppImage,
    }),
  CLEAR_FAT: () =>
    entry('clearFat', {
      free: require('@/src/images/iconsApp/clearFat_free.png') as AppImage,
    }),
  CLOSE: () =>
    entry('close', {
      round: require('@/src/images/iconsApp/close_round.png') as AppImage,
      orange: require('@/src/images/iconsApp/close_orange.png') as AppImage,
    }),
  COLLAPSE: () =>
    entry('collapse', {
      squared: require('@/src/images/iconsApp/collapse.png') as AppImage,
      free: require('@/src/images/iconsApp/collapse_free.png') as AppImage,
      white: require('@/src/images/iconsApp/collapse_white.png') as AppImage,
      grey: require('@/src/images/iconsApp/collapse_grey.png') as AppImage,
    }),
  COLOR: () =>
    entry('color', {
      squared: require('@/src/images/iconsApp/color.png') as AppImage,
      free: require('@/src/images/iconsApp/color_free.png') as AppImage,
    }),
  CONSTRUCT: () =>
    entry('construct', {
      rich: require('@/src/images/iconsApp/construct_rich.png') as AppImage,
    }),
  CONSTRUCTION: () =>
    entry('construction', {
      squared: require('@/src/images/iconsApp/construction.png') as AppImage,
      free: require('@/src/images/iconsApp/construction_free.png') as AppImage,
      round: require('@/src/images/iconsApp/construction_round.png') as AppImage,
    }),
  CONTACT: () =>
    entry('contact', {
      squared: require('@/src/images/iconsApp/contact.png') as AppImage,
      free: require('@/src/images/iconsApp/contact_free.png') as AppImage,
    }),
  CONTENT: () =>
    entry('content', {
      squared: require('@/src/images/iconsApp/content.png') as AppImage,
      free: require('@/src/images/iconsApp/content_free.png') as AppImage,
    }),
  COPY: () =>
    entry('copy', {
      squared: require('@/src/images/iconsApp/copy.png') as AppImage,
      free: require('@/src/images/iconsApp/copy_free.png') as AppImage,
      white: require('@/src/images/iconsApp/copy_white.png') as AppImage,
    }),
  COPY_TEXT: () =>
    entry('copyText', {
      free: require('@/src/images/iconsApp/copyText_free.png') as AppImage,
      white: require('@/src/images/iconsApp/copyText_white.png') as AppImage,
    }),
  COUPON: () =>
    entry('coupon', {
      rich: require('@/src/images/iconsApp/coupon_rich.png') as AppImage,
    }),
  DATAPLATE: () =>
    entry('dataplate', {
      squared: require('@/src/images/iconsApp/dataplate.png') as AppImage,
      free: require('@/src/images/iconsApp/dataplate_free.png') as AppImage,
      white: require('@/src/images/iconsApp/dataplate_white.png') as AppImage,
      rich: require('@/src/images/iconsApp/dataplate_rich.png') as AppImage,
    }),
  DEVICES: () =>
    entry('devices', {
      squared: require('@/src/images/iconsApp/devices.png') as AppImage,
      free: require('@/src/images/iconsApp/devices_free.png') as AppImage,
    }),
  DEVICE_ANDROID: () =>
    entry('deviceAndroid', {
      squared: require('@/src/images/iconsApp/deviceAndroid.png') as AppImage,
      free: require('@/src/images/iconsApp/deviceAndroid_free.png') as AppImage,
    }),
  DEVICE_APPLE: () =>
    entry('deviceApple', {
      squared: require('@/src/images/iconsApp/deviceApple.png') as AppImage,
      free: require('@/src/images/iconsApp/deviceApple_free.png') as AppImage,
    }),
  DEVICE_DESKTOP: () =>
    entry('deviceDesktop', {
      squared: require('@/src/images/iconsApp/deviceDesktop.png') as AppImage,
      free: require('@/src/images/iconsApp/deviceDesktop_free.png') as AppImage,
    }),
  DIVIDER: () =>
    entry('divider', {
      squared: require('@/src/images/iconsApp/divider.png') as AppImage,
      free: require('@/src/images/iconsApp/divider_free.png') as AppImage,
    }),
  DELETE: () =>
    entry('delete', {
      squared: require('@/src/images/iconsApp/delete.png') as AppImage,
      free: require('@/src/images/iconsApp/delete_free.png') as AppImage,
    }),
  DOCUMENT: () =>
    entry('document', {
      squared: require('@/src/images/iconsApp/document.png') as AppImage,
      free: require('@/src/images/iconsApp/document_free.png') as AppImage,
      white: require('@/src/images/iconsApp/document_white.png') as AppImage,
    }),
  DOOR: () =>
    entry('door', {
      squared: require('@/src/images/iconsApp/door.png') as AppImage,
      free: require('@/src/images/iconsApp/door_free.png') as AppImage,
      white: require('@/src/images/iconsApp/door_white.png') as AppImage,
    }),
  DOWN: () =>
    entry('down', {
      squared: require('@/src/images/iconsApp/down.png') as AppImage,
      free: require('@/src/images/iconsApp/down_free.png') as AppImage,
    }),
  DOWNLOAD: () =>
    entry('download', {
      squared: require('@/src/images/iconsApp/download.png') as AppImage,
      free: require('@/src/images/iconsApp/download_free.png') as AppImage,
    }),
  DUPLICATE: () =>
    entry('duplicate', {
      squared: require('@/src/images/iconsApp/duplicate.png') as AppImage,
      free: require('@/src/images/iconsApp/duplicate_free.png') as AppImage,
      white: require('@/src/images/iconsApp/duplicate_white.png') as AppImage,
    }),
  ELECTRICITY: () =>
    entry('electricity', {
      rich: require('@/src/images/iconsApp/electricity_rich.png') as AppImage,
    }),
  ELLIPSIS: () =>
    entry('ellipsis', {
      free: require('@/src/images/iconsApp/ellipsis_free.png') as AppImage,
    }),
  EMPTY: () =>
    entry('empty', {
      squared: require('@/src/images/iconsApp/empty.png') as AppImage,
      free: require('@/src/images/iconsApp/empty_free.png') as AppImage,
      white: require('@/src/images/iconsApp/empty_white.png') as AppImage,
      round: require('@/src/images/iconsApp/empty_round.png') as AppImage,
    }),
  END_DATE: () =>
    entry('endDate', {
      squared: require('@/src/images/iconsApp/endDate.png') as AppImage,
      free: require('@/src/images/iconsApp/endDate_free.png') as AppImage,
    }),
  EXPAND: () =>
    entry('expand', {
      squared: require('@/src/images/iconsApp/expand.png') as AppImage,
      free: require('@/src/images/iconsApp/expand_free.png') as AppImage,
      white: require('@/src/images/iconsApp/expand_white.png') as AppImage,
      grey: require('@/src/images/iconsApp/expand_grey.png') as AppImage,
    }),
  EXPERT: () =>
    entry('expert', {
      rich: require('@/src/images/iconsApp/expert_rich.png') as AppImage,
    }),
  FAQ: () =>
    entry('faq', {
      squared: require('@/src/images/iconsApp/faq.png') as AppImage,
      free: require('@/src/images/iconsApp/faq_free.png') as AppImage,
      rich: require('@/src/images/iconsApp/faq_rich.png') as AppImage,
    }),
  FAVOURITE: () =>
    entry('favourite', {
      squared: require('@/src/images/iconsApp/favourite.png') as AppImage,
      free: require('@/src/images/iconsApp/favourite_free.png') as AppImage,
      white: require('@/src/images/iconsApp/favourite_white.png') as AppImage,
    }),
  FAVOURITE_REMOVE: () =>
    entry('favouriteRemove', {
      squared: require('@/src/images/iconsApp/favouriteRemove.png') as AppImage,
      free: require('@/src/images/iconsApp/favouriteRemove_free.png') as AppImage,
    }),
  FEED: () =>
    entry('feed', {
      squared: require('@/src/images/iconsApp/feed.png') as AppImage,
      free: require('@/src/images/iconsApp/feed_free.png') as AppImage,
      white: require('@/src/images/iconsApp/feed_white.png') as AppImage,
      rich: require('@/src/images/iconsApp/feed_rich.png') as AppImage,
    }),
  FILES: () =>
    entry('files', {
      squared: require('@/src/images/iconsApp/files.png') as AppImage,
      free: require('@/src/images/iconsApp/files_free.png') as AppImage,
      active: require('@/src/images/iconsApp/files_active.png') as AppImage,
      passive: require('@/src/images/iconsApp/files_passive.png') as AppImage,
    }),
  FILES_PROG: () =>
    entry('filesProg', {
      free: require('@/src/images/iconsApp/filesProg_free.png') as AppImage,
    }),
  FILTER: () =>
    entry('filter', {
      squared: require('@/src/images/iconsApp/filter.png') as AppImage,
      free: require('@/src/images/iconsApp/filter_free.png') as AppImage,
    }),
  FINANCIALS: () =>
    entry('financials', {
      squared: require('@/src/images/iconsApp/financials.png') as AppImage,
      round: require('@/src/images/iconsApp/financials_round.png') as AppImage,
    }),
  FLAG: () =>
    entry('flag', {
      squared: require('@/src/images/iconsApp/flag.png') as AppImage,
      free: require('@/src/images/iconsApp/flag_free.png') as AppImage,
    }),
  FLASH: () =>
    entry('flash', {
      squared: require('@/src/images/iconsApp/flash.png') as AppImage,
      free: require('@/src/images/iconsApp/flash_free.png') as AppImage,
      white: require('@/src/images/iconsApp/flash_white.png') as AppImage,
    }),
  FOLDER: () =>
    entry('folder', {
      squared: require('@/src/images/iconsApp/folder.png') as AppImage,
      free: require('@/src/images/iconsApp/folder_free.png') as AppImage,
    }),
  FOLDERS: () =>
    entry('folders', {
      active: require('@/src/images/iconsApp/folders_active.png') as AppImage,
      passive: require('@/src/images/iconsApp/folders_passive.png') as AppImage,
    }),
  GLOBE: () =>
    entry('globe', {
      squared: require('@/src/images/iconsApp/globe.png') as AppImage,
      free: require('@/src/images/iconsApp/globe_free.png') as AppImage,
      white: require('@/src/images/iconsApp/globe_white.png') as AppImage,
    }),
  GOOGLE: () =>
    entry('google', {
      squared: require('@/src/images/iconsApp/google.png') as AppImage,
      free: require('@/src/images/iconsApp/google_free.png') as AppImage,
    }),
  GOOGLE_PLAY: () =>
    entry('googleplay', {
      squared: require('@/src/images/iconsApp/googleplay.png') as AppImage,
      free: require('@/src/images/iconsApp/googleplay_free.png') as AppImage,
    }),
  GO_TO: () =>
    entry('goto', {
      squared: require('@/src/images/iconsApp/goto.png') as AppImage,
      free: require('@/src/images/iconsApp/goto_free.png') as AppImage,
    }),
  GROUP: () =>
    entry('group', {
      rich: require('@/src/images/iconsApp/group_rich.png') as AppImage,
    }),
  HIDE: () =>
    entry('hide', {
      squared: require('@/src/images/iconsApp/hide.png') as AppImage,
      free: require('@/src/images/iconsApp/hide_free.png') as AppImage,
    }),
  HAPTIC: () =>
    entry('haptic', {
      squared: require('@/src/images/iconsApp/haptic.png') as AppImage,
      free: require('@/src/images/iconsApp/haptic_free.png') as AppImage,
    }),
  HEART: () =>
    entry('heart', {
      squared: require('@/src/images/iconsApp/heart.png') as AppImage,
      free: require('@/src/images/iconsApp/heart_free.png') as AppImage,
      grey: require('@/src/images/iconsApp/heart_grey.png') as AppImage,
    }),
  HEATING: () =>
    entry('heating', {
      rich: require('@/src/images/iconsApp/heating_rich.png') as AppImage,
    }),
  HELP: () =>
    entry('help', {
      squared: require('@/src/images/iconsApp/help.png') as AppImage,
      free: require('@/src/images/iconsApp/help_free.png') as AppImage,
    }),
  HISTORY: () =>
    entry('history', {
      squared: require('@/src/images/iconsApp/history.png') as AppImage,
      free: require('@/src/images/iconsApp/history_free.png') as AppImage,
    }),
  HOME: () =>
    entry('home', {
      squared: require('@/src/images/iconsApp/home.png') as AppImage,
      free: require('@/src/images/iconsApp/home_free.png') as AppImage,
      white: require('@/src/images/iconsApp/home_white.png') as AppImage,
    }),
  HOME_EMAIL: () =>
    entry('homeEmail', {
      rich: require('@/src/images/iconsApp/homeEmail_rich.png') as AppImage,
    }),
  HOME_FAT: () =>
    entry('homeFat', {
      squared: require('@/src/images/iconsApp/homeFat.png') as AppImage,
      free: require('@/src/images/iconsApp/homeFat_free.png') as AppImage,
      round: require('@/src/images/iconsApp/homeFat_round.png') as AppImage,
      grey: require('@/src/images/iconsApp/homeFat_grey.png') as AppImage,
    }),
  HOME_GALLERY: () =>
    entry('homeGallery', {
      rich: require('@/src/images/iconsApp/homeGallery_rich.png') as AppImage,
    }),
  HOME_INFO: () =>
    entry('homeInfo', {
      rich: require('@/src/images/iconsApp/homeInfo_rich.png') as AppImage,
    }),
  HOME_SETTINGS: () =>
    entry('homeSettings', {
      rich: require('@/src/images/iconsApp/homeSettings_rich.png') as AppImage,
    }),
  HOME_FAT_ADD: () =>
    entry('homeFatAdd', {
      free: require('@/src/images/iconsApp/homeFatAdd_free.png') as AppImage,
    }),
  VORLA: () =>
    entry('vorla', {
      squared: require('@/src/images/iconsApp/vorla.png') as AppImage,
      free: require('@/src/images/iconsApp/vorla_free.png') as AppImage,
      round: require('@/src/images/iconsApp/vorla_round.png') as AppImage,
    }),
  VORLA_LOGO: () =>
    entry('vorlaLogo', {
      free: require('@/src/images/iconsApp/vorlaLogo_free.png') as AppImage,
    }),
  HOMES: () =>
    entry('homes', {
      squared: require('@/src/images/iconsApp/homes.png') as AppImage,
      free: require('@/src/images/iconsApp/homes_free.png') as AppImage,
    }),
  IMAGES: () =>
    entry('images', {
      squared: require('@/src/images/iconsApp/images.png') as AppImage,
      free: require('@/src/images/iconsApp/images_free.png') as AppImage,
      white: require('@/src/images/iconsApp/images_white.png') as AppImage,
      dark: require('@/src/images/iconsApp/images_dark.png') as AppImage,
    }),
  IMAGE_SQUARE: () =>
    entry('imageSquare', {
      squared: require('@/src/images/iconsApp/imageSquare.png') as AppImage,
      free: require('@/src/images/iconsApp/imageSquare_free.png') as AppImage,
    }),
  IMAGES_RICH: () =>
    entry('imagesRich', {
      squared: require('@/src/images/iconsApp/imagesRich.png') as AppImage,
    }),
  IMAGE_TALL: () =>
    entry('imageTall', {
      squared: require('@/src/images/iconsApp/imageTall.png') as AppImage,
      free: require('@/src/images/iconsApp/imageTall_free.png') as AppImage,
    }),
  IMAGE_WIDE: () =>
    entry('imageWide', {
      squared: require('@/src/images/iconsApp/imageWide.png') as AppImage,
      free: require('@/src/images/iconsApp/imageWide_free.png') as AppImage,
    }),
  INBOX: () =>
    entry('inbox', {
      squared: require('@/src/images/iconsApp/inbox.png') as AppImage,
      free: require('@/src/images/iconsApp/inbox_free.png') as AppImage,
      white: require('@/src/images/iconsApp/inbox_white.png') as AppImage,
      rich: require('@/src/images/iconsApp/inbox_rich.png') as AppImage,
    }),
  INTEGRITY: () =>
    entry('integrity', {
      squared: require('@/src/images/iconsApp/integrity.png') as AppImage,
      free: require('@/src/images/iconsApp/integrity_free.png') as AppImage,
    }),
  INSURANCE: () =>
    entry('insurance', {
      squared: require('@/src/images/iconsApp/insurance.png') as AppImage,
      round: require('@/src/images/iconsApp/insurance_round.png') as AppImage,
    }),
  INVITE: () =>
    entry('invite', {
      squared: require('@/src/images/iconsApp/invite.png') as AppImage,
      free: require('@/src/images/iconsApp/invite_free.png') as AppImage,
    }),
  KEY: () =>
    entry('key', {
      squared: require('@/src/images/iconsApp/key.png') as AppImage,
      free: require('@/src/images/iconsApp/key_free.png') as AppImage,
      round: require('@/src/images/iconsApp/key_round.png') as AppImage,
    }),
  LANGUAGE: () =>
    entry('language', {
      squared: require('@/src/images/iconsApp/language.png') as AppImage,
      free: require('@/src/images/iconsApp/language_free.png') as AppImage,
    }),
  LINK: () =>
    entry('link', {
      squared: require('@/src/images/iconsApp/link.png') as AppImage,
      free: require('@/src/images/iconsApp/link_free.png') as AppImage,
      white: require('@/src/images/iconsApp/link_white.png') as AppImage,
    }),
  LIST: () =>
    entry('list', {
      squared: require('@/src/images/iconsApp/list.png') as AppImage,
      free: require('@/src/images/iconsApp/list_free.png') as AppImage,
    }),
  LOCK: () =>
    entry('lock', {
      squared: require('@/src/images/iconsApp/lock.png') as AppImage,
      free: require('@/src/images/iconsApp/lock_free.png') as AppImage,
    }),
  LOGIN: () =>
    entry('login', {
      squared: require('@/src/images/iconsApp/login.png') as AppImage,
      free: require('@/src/images/iconsApp/login_free.png') as AppImage,
    }),
  LOGOUT: () =>
    entry('logout', {
      squared: require('@/src/images/iconsApp/logout.png') as AppImage,
      free: require('@/src/images/iconsApp/logout_free.png') as AppImage,
    }),
  MAINTENANCE: () =>
    entry('maintenance', {
      squared: require('@/src/images/iconsApp/maintenance.png') as AppImage,
      round: require('@/src/images/iconsApp/maintenance_round.png') as AppImage,
    }),
  MAIL: () =>
    entry('mail', {
      squared: require('@/src/images/iconsApp/mail.png') as AppImage,
      free: require('@/src/images/iconsApp/mail_free.png') as AppImage,
    }),
  MATERIAL: () =>
    entry('material', {
      rich: require('@/src/images/iconsApp/material_rich.png') as AppImage,
    }),
  MEASUREMENT: () =>
    entry('measurement', {
      free: require('@/src/images/iconsApp/measurement_free.png') as AppImage,
    }),
  MORTGAGE: () =>
    entry('mortgage', {
      rich: require('@/src/images/iconsApp/mortgage_rich.png') as AppImage,
    }),
  MOVING: () =>
    entry('moving', {
      squared: require('@/src/images/iconsApp/moving.png') as AppImage,
      free: require('@/src/images/iconsApp/moving_free.png') as AppImage,
    }),
  MULTI_SELECT: () =>
    entry('multiSelect', {
      squared: require('@/src/images/iconsApp/multiSelect.png') as AppImage,
      free: require('@/src/images/iconsApp/multiSelect_free.png') as AppImage,
    }),
  MULTI_UNSELECT: () =>
    entry('multiUnselect', {
      squared: require('@/src/images/iconsApp/multiUnselect.png') as AppImage,
      free: require('@/src/images/iconsApp/multiUnselect_free.png') as AppImage,
    }),
  NEW_IMAGE: () =>
    entry('newImage', {
      free: require('@/src/images/iconsApp/newImage_free.png') as AppImage,
    }),
  OTHER: () =>
    entry('other', {
      squared: require('@/src/images/iconsApp/other.png') as AppImage,
      free: require('@/src/images/iconsApp/other_free.png') as AppImage,
      round: require('@/src/images/iconsApp/other_round.png') as AppImage,
    }),
  OVERDUE: () =>
    entry('overdue', {
      squared: require('@/src/images/iconsApp/overdue.png') as AppImage,
      free: require('@/src/images/iconsApp/overdue_free.png') as AppImage,
    }),
  PAINT: () =>
    entry('paint', {
      rich: require('@/src/images/iconsApp/paint_rich.png') as AppImage,
    }),
  PASTE: () =>
    entry('paste', {
      squared: require('@/src/images/iconsApp/paste.png') as AppImage,
      free: require('@/src/images/iconsApp/paste_free.png') as AppImage,
      white: require('@/src/images/iconsApp/paste_white.png') as AppImage,
    }),
  PEN: () =>
    entry('pen', {
      squared: require('@/src/images/iconsApp/pen.png') as AppImage,
      free: require('@/src/images/iconsApp/pen_free.png') as AppImage,
      white: require('@/src/images/iconsApp/pen_white.png') as AppImage,
    }),
  PERSON: () =>
    entry('person', {
      squared: require('@/src/images/iconsApp/person.png') as AppImage,
      free: require('@/src/images/iconsApp/person_free.png') as AppImage,
      grey: require('@/src/images/iconsApp/person_grey.png') as AppImage,
    }),
  PIN: () =>
    entry('pin', {
      squared: require('@/src/images/iconsApp/pin.png') as AppImage,
      free: require('@/src/images/iconsApp/pin_free.png') as AppImage,
    }),
  PLANNING: () =>
    entry('planning', {
      rich: require('@/src/images/iconsApp/planning_rich.png') as AppImage,
    }),
  PLANS: () =>
    entry('plans', {
      rich: require('@/src/images/iconsApp/plans_rich.png') as AppImage,
    }),
  PROJECT: () =>
    entry('project', {
      rich: require('@/src/images/iconsApp/project_rich.png') as AppImage,
    }),
  PROPERTY: () =>
    entry('property', {
      rich: require('@/src/images/iconsApp/property_rich.png') as AppImage,
    }),
  QUICK: () =>
    entry('quick', {
      squared: require('@/src/images/iconsApp/quick.png') as AppImage,
      free: require('@/src/images/iconsApp/quick_free.png') as AppImage,
    }),
  RECEIPT: () =>
    entry('receipt', {
      squared: require('@/src/images/iconsApp/receipt.png') as AppImage,
      free: require('@/src/images/iconsApp/receipt_free.png') as AppImage,
      white: require('@/src/images/iconsApp/receipt_white.png') as AppImage,
      round: require('@/src/images/iconsApp/receipt_round.png') as AppImage,
      rich: require('@/src/images/iconsApp/receipt_rich.png') as AppImage,
    }),
  RECEIPT_BACKGROUND: () =>
    entry('receiptBackground', {
      free: require('@/src/images/iconsApp/receiptBackground_free.png') as AppImage,
    }),
  RECEIPT_DONE_DARK: () =>
    entry('receiptDoneDark', {
      free: require('@/src/images/iconsApp/receiptDoneDark_free.png') as AppImage,
    }),
  RECEIPT_HAND: () =>
    entry('receiptHand', {
      rich: require('@/src/images/iconsApp/receiptHand_rich.png') as AppImage,
    }),
  RING: () =>
    entry('ring', {
      rich: require('@/src/images/iconsApp/ring_rich.png') as AppImage,
    }),
  ROLLER: () =>
    entry('roller', {
      free: require('@/src/images/iconsApp/roller_free.png') as AppImage,
    }),
  ROOMS: () =>
    entry('rooms', {
      rich: require('@/src/images/iconsApp/rooms_rich.png') as AppImage,
    }),
  QR_SCAN: () =>
    entry('qrScan', {
      squared: require('@/src/images/iconsApp/qrScan.png') as AppImage,
      free: require('@/src/images/iconsApp/qrScan_free.png') as AppImage,
    }),
  RECOMMEND: () =>
    entry('recommend', {
      squared: require('@/src/images/iconsApp/recommend.png') as AppImage,
      free: require('@/src/images/iconsApp/recommend_free.png') as AppImage,
    }),
  REMINDER: () =>
    entry('reminder', {
      squared: require('@/src/images/iconsApp/reminder.png') as AppImage,
      free: require('@/src/images/iconsApp/reminder_free.png') as AppImage,
      round: require('@/src/images/iconsApp/reminder_round.png') as AppImage,
    }),
  RENOVATION: () =>
    entry('renovation', {
      squared: require('@/src/images/iconsApp/renovation.png') as AppImage,
      free: require('@/src/images/iconsApp/renovation_free.png') as AppImage,
      round: require('@/src/images/iconsApp/renovation_round.png') as AppImage,
    }),
  REORDER: () =>
    entry('reorder', {
      squared: require('@/src/images/iconsApp/reorder.png') as AppImage,
      free: require('@/src/images/iconsApp/reorder_free.png') as AppImage,
    }),
  REORDER_HORIZONTAL: () =>
    entry('reorderHorizontal', {
      squared: require('@/src/images/iconsApp/reorderHorizontal.png') as AppImage,
      free: require('@/src/images/iconsApp/reorderHorizontal_free.png') as AppImage,
    }),
  RIGHT: () =>
    entry('right', {
      free: require('@/src/images/iconsApp/right_free.png') as AppImage,
    }),
  ROOM: () =>
    entry('room', {
      squared: require('@/src/images/iconsApp/room.png') as AppImage,
      free: require('@/src/images/iconsApp/room_free.png') as AppImage,
      white: require('@/src/images/iconsApp/room_white.png') as AppImage,
    }),
  ROTATE: () =>
    entry('rotate', {
      squared: require('@/src/images/iconsApp/rotate.png') as AppImage,
      free: require('@/src/images/iconsApp/rotate_free.png') as AppImage,
    }),
  SCAN: () =>
    entry('scan', {
      squared: require('@/src/images/iconsApp/scan.png') as AppImage,
      free: require('@/src/images/iconsApp/scan_free.png') as AppImage,
    }),
  SCAN_DATAPLATE: () =>
    entry('scanDataplate', {
      squared: require('@/src/images/iconsApp/scanDataplate.png') as AppImage,
      free: require('@/src/images/iconsApp/scanDataplate_free.png') as AppImage,
    }),
  SCAN_DOCUMENT: () =>
    entry('scanDocument', {
      squared: require('@/src/images/iconsApp/scanDocument.png') as AppImage,
      free: require('@/src/images/iconsApp/scanDocument_free.png') as AppImage,
    }),
  SCAN_QR: () =>
    entry('scanQR', {
      squared: require('@/src/images/iconsApp/scanQR.png') as AppImage,
      free: require('@/src/images/iconsApp/scanQR_free.png') as AppImage,
    }),
  SCAN_RECEIPT: () =>
    entry('scanReceipt', {
      squared: require('@/src/images/iconsApp/scanReceipt.png') as AppImage,
      free: require('@/src/images/iconsApp/scanReceipt_free.png') as AppImage,
    }),
  SEARCH: () =>
    entry('search', {
      squared: require('@/src/images/iconsApp/search.png') as AppImage,
      free: require('@/src/images/iconsApp/search_free.png') as AppImage,
      white: require('@/src/images/iconsApp/search_white.png') as AppImage,
    }),
  SECURITY: () =>
    entry('security', {
      rich: require('@/src/images/iconsApp/security_rich.png') as AppImage,
    }),
  SEND: () =>
    entry('send', {
      squared: require('@/src/images/iconsApp/send.png') as AppImage,
      free: require('@/src/images/iconsApp/send_free.png') as AppImage,
      white: require('@/src/images/iconsApp/send_white.png') as AppImage,
    }),
  SERVICE: () =>
    entry('service', {
      squared: require('@/src/images/iconsApp/service.png') as AppImage,
      free: require('@/src/images/iconsApp/service_free.png') as AppImage,
      round: require('@/src/images/iconsApp/service_round.png') as AppImage,
    }),
  SERVICES: () =>
    entry('services', {
      squared: require('@/src/images/iconsApp/services.png') as AppImage,
      round: require('@/src/images/iconsApp/services_round.png') as AppImage,
    }),
  SET_SIZE: () =>
    entry('size', {
      squared: require('@/src/images/iconsApp/size.png') as AppImage,
      free: require('@/src/images/iconsApp/size_free.png') as AppImage,
    }),
  SETTINGS: () =>
    entry('settings', {
      squared: require('@/src/images/iconsApp/settings.png') as AppImage,
      free: require('@/src/images/iconsApp/settings_free.png') as AppImage,
      white: require('@/src/images/iconsApp/settings_white.png') as AppImage,
    }),
  SHARE: () =>
    entry('share', {
      squared: require('@/src/images/iconsApp/share.png') as AppImage,
      free: require('@/src/images/iconsApp/share_free.png') as AppImage,
    }),
  SHARED_WITH: () =>
    entry('sharedWith', {
      squared: require('@/src/images/iconsApp/sharedWith.png') as AppImage,
      free: require('@/src/images/iconsApp/sharedWith_free.png') as AppImage,
      white: require('@/src/images/iconsApp/sharedWith_white.png') as AppImage,
    }),
  SHORTCUT: () =>
    entry('shortcut', {
      squared: require('@/src/images/iconsApp/shortcut.png') as AppImage,
      free: require('@/src/images/iconsApp/shortcut_free.png') as AppImage,
    }),
  SHORTCUT_REMOVE: () =>
    entry('shortcutRemove', {
      squared: require('@/src/images/iconsApp/shortcutRemove.png') as AppImage,
      free: require('@/src/images/iconsApp/shortcutRemove_free.png') as AppImage,
    }),
  SHOW: () =>
    entry('show', {
      squared: require('@/src/images/iconsApp/show.png') as AppImage,
      free: require('@/src/images/iconsApp/show_free.png') as AppImage,
    }),
  SOCIETY: () =>
    entry('society', {
      rich: require('@/src/images/iconsApp/society_rich.png') as AppImage,
    }),
  SORT_DOWN: () =>
    entry('sortDown', {
      squared: require('@/src/images/iconsApp/sortDown.png') as AppImage,
      free: require('@/src/images/iconsApp/sortDown_free.png') as AppImage,
    }),
  SORT_UP: () =>
    entry('sortUp', {
      squared: require('@/src/images/iconsApp/sortUp.png') as AppImage,
      free: require('@/src/images/iconsApp/sortUp_free.png') as AppImage,
    }),
  STAR: () =>
    entry('star', {
      squared: require('@/src/images/iconsApp/star.png') as AppImage,
      free: require('@/src/images/iconsApp/star_free.png') as AppImage,
      white: require('@/src/images/iconsApp/star_white.png') as AppImage,
    }),
  START: () =>
    entry('start', {
      active: require('@/src/images/iconsApp/start_active.png') as AppImage,
      passive: require('@/src/images/iconsApp/start_passive.png') as AppImage,
    }),
  START_DATE: () =>
    entry('startDate', {
      squared: require('@/src/images/iconsApp/startDate.png') as AppImage,
      free: require('@/src/images/iconsApp/startDate_free.png') as AppImage,
    }),
  STICKIES: () =>
    entry('stickies', {
      squared: require('@/src/images/iconsApp/stickies.png') as AppImage,
      free: require('@/src/images/iconsApp/stickies_free.png') as AppImage,
      rich: require('@/src/images/iconsApp/stickies_rich.png') as AppImage,
    }),
  STICKIES_FAT: () =>
    entry('stickiesFat', {
      squared: require('@/src/images/iconsApp/stickiesFat.png') as AppImage,
      rich: require('@/src/images/iconsApp/stickiesFat_rich.png') as AppImage,
    }),
  SUN: () =>
    entry('sun', {
      squared: require('@/src/images/iconsApp/sun.png') as AppImage,
      free: require('@/src/images/iconsApp/sun_free.png') as AppImage,
    }),
  SWAP: () =>
    entry('swap', {
      squared: require('@/src/images/iconsApp/swap.png') as AppImage,
      free: require('@/src/images/iconsApp/swap_free.png') as AppImage,
    }),
  TAG: () =>
    entry('tag', {
      squared: require('@/src/images/iconsApp/tag.png') as AppImage,
      free: require('@/src/images/iconsApp/tag_free.png') as AppImage,
    }),
  TASK: () =>
    entry('task', {
      squared: require('@/src/images/iconsApp/task.png') as AppImage,
      free: require('@/src/images/iconsApp/task_free.png') as AppImage,
    }),
  TASKS: () =>
    entry('tasks', {
      active: require('@/src/images/iconsApp/tasks_active.png') as AppImage,
      passive: require('@/src/images/iconsApp/tasks_passive.png') as AppImage,
    }),
  TASK_EMPTY: () =>
    entry('taskEmpty', {
      squared: require('@/src/images/iconsApp/taskEmpty.png') as AppImage,
      free: require('@/src/images/iconsApp/taskEmpty_free.png') as AppImage,
    }),
  TASK_HOLLOW: () =>
    entry('taskHollow', {
      squared: require('@/src/images/iconsApp/taskHollow.png') as AppImage,
      free: require('@/src/images/iconsApp/taskHollow_free.png') as AppImage,
    }),
  THUMB: () =>
    entry('thumb', {
      squared: require('@/src/images/iconsApp/thumb.png') as AppImage,
      free: require('@/src/images/iconsApp/thumb_free.png') as AppImage,
    }),
  TIMELINE: () =>
    entry('timeline', {
      free: require('@/src/images/iconsApp/timeline_free.png') as AppImage,
      rich: require('@/src/images/iconsApp/timeline_rich.png') as AppImage,
      active: require('@/src/images/iconsApp/timeline_active.png') as AppImage,
      passive: require('@/src/images/iconsApp/timeline_passive.png') as AppImage,
    }),
  TIPS: () =>
    entry('tips', {
      squared: require('@/src/images/iconsApp/tips.png') as AppImage,
      free: require('@/src/images/iconsApp/tips_free.png') as AppImage,
      white: require('@/src/images/iconsApp/tips_white.png') as AppImage,
      rich: require('@/src/images/iconsApp/tips_rich.png') as AppImage,
    }),
  TITLE: () =>
    entry('title', {
      squared: require('@/src/images/iconsApp/title.png') as AppImage,
      free: require('@/src/images/iconsApp/title_free.png') as AppImage,
    }),
  TOGGLE_ALL: () =>
    entry('toggleAll', {
      squared: require('@/src/images/iconsApp/toggleAll.png') as AppImage,
      free: require('@/src/images/iconsApp/toggleAll_free.png') as AppImage,
    }),
  TO_DO: () =>
    entry('todo', {
      squared: require('@/src/images/iconsApp/todo.png') as AppImage,
      free: require('@/src/images/iconsApp/todo_free.png') as AppImage,
      white: require('@/src/images/iconsApp/todo_white.png') as AppImage,
    }),
  TOGGLE_OFF: () =>
    entry('toggleOff', {
      squared: require('@/src/images/iconsApp/toggleOff.png') as AppImage,
      free: require('@/src/images/iconsApp/toggleOff_free.png') as AppImage,
    }),
  TOGGLE_ON: () =>
    entry('toggleOn', {
      squared: require('@/src/images/iconsApp/toggleOn.png') as AppImage,
      free: require('@/src/images/iconsApp/toggleOn_free.png') as AppImage,
    }),
  TRASH: () =>
    entry('trash', {
      squared: require('@/src/images/iconsApp/trash.png') as AppImage,
      free: require('@/src/images/iconsApp/trash_free.png') as AppImage,
      white: require('@/src/images/iconsApp/trash_white.png') as AppImage,
    }),
  TRASH_COMPLETED: () =>
    entry('trashCompleted', {
      squared: require('@/src/images/iconsApp/trashCompleted.png') as AppImage,
      free: require('@/src/images/iconsApp/trashCompleted_free.png') as AppImage,
    }),
  TUTORIAL: () =>
    entry('tutorial', {
      free: require('@/src/images/iconsApp/tutorial_free.png') as AppImage,
      rich: require('@/src/images/iconsApp/tutorial_rich.png') as AppImage,
    }),
  UP: () =>
    entry('up', {
      squared: require('@/src/images/iconsApp/up.png') as AppImage,
      free: require('@/src/images/iconsApp/up_free.png') as AppImage,
    }),
  UPDATE: () =>
    entry('update', {
      squared: require('@/src/images/iconsApp/update.png') as AppImage,
      free: require('@/src/images/iconsApp/update_free.png') as AppImage,
    }),
  UTILITIES: () =>
    entry('utilities', {
      squared: require('@/src/images/iconsApp/utilities.png') as AppImage,
      round: require('@/src/images/iconsApp/utilities_round.png') as AppImage,
    }),
  VALUATION: () =>
    entry('valuation', {
      rich: require('@/src/images/iconsApp/valuation_rich.png') as AppImage,
    }),
  VIDEO: () =>
    entry('video', {
      squared: require('@/src/images/iconsApp/video.png') as AppImage,
      free: require('@/src/images/iconsApp/video_free.png') as AppImage,
      white: require('@/src/images/iconsApp/video_white.png') as AppImage,
    }),
  VIDEO_CAMERA: () =>
    entry('videocamera', {
      squared: require('@/src/images/iconsApp/videocamera.png') as AppImage,
      free: require('@/src/images/iconsApp/videocamera_free.png') as AppImage,
    }),
  VIDEO_FAT: () =>
    entry('videoFat', {
      squared: require('@/src/images/iconsApp/videoFat.png') as AppImage,
      free: require('@/src/images/iconsApp/videoFat_free.png') as AppImage,
      white: require('@/src/images/iconsApp/videoFat_white.png') as AppImage,
    }),
  WATER: () =>
    entry('water', {
      rich: require('@/src/images/iconsApp/water_rich.png') as AppImage,
    }),
  WHEN: () =>
    entry('when', {
      rich: require('@/src/images/iconsApp/when_rich.png') as AppImage,
    }),
  WHY: () =>
    entry('why', {
      squared: require('@/src/images/iconsApp/why.png') as AppImage,
      rich: require('@/src/images/iconsApp/why_rich.png') as AppImage,
    }),
  YOUTUBE: () =>
    entry('youtube', {
      squared: require('@/src/images/iconsApp/youtube.png') as AppImage,
      free: require('@/src/images/iconsApp/youtube_free.png') as AppImage,
    }),
  ZOOM: () =>
    entry('zoom', {
      squared: require('@/src/images/iconsApp/zoom.png') as AppImage,
      free: require('@/src/images/iconsApp/zoom_free.png') as AppImage,
    }),
});

/** The images of the app's picture buttons. */
export const AppButtons = {
  ADD: {
    big: {
      blue: require('@/src/images/buttonsApp/add_big.png') as AppImage,
    },
    medium: {
      blue: require('@/src/images/buttonsApp/add_medium.png') as AppImage,
    },
  },
  CAMERA: require('@/src/images/buttonsApp/camera.png') as AppImage,
  CLOSE: {
    medium: {
      black: require('@/src/images/buttonsApp/close_medium_black.png') as AppImage,
      blue: require('@/src/images/buttonsApp/close_medium_blue.png') as AppImage,
      white: require('@/src/images/buttonsApp/close_medium_white.png') as AppImage,
    },
  },
  DONE: {
    medium: {
      blue: require('@/src/images/buttonsApp/done_medium_blue.png') as AppImage,
      green: require('@/src/images/buttonsApp/done_medium_green.png') as AppImage,
    },
  },
  FOLDER: {
    active: require('@/src/images/buttonsApp/Folder_Active.png') as AppImage,
    passive: require('@/src/images/buttonsApp/Folder_Passive.png') as AppImage,
  },
  VORLA: require('@/src/images/buttonsApp/vorla.png') as AppImage,
  VORLA_LOGO: require('@/src/images/buttonsApp/vorlaLogo.png') as AppImage,
  INFO: {
    active: require('@/src/images/buttonsApp/Info_Active.png') as AppImage,
    passive: require('@/src/images/buttonsApp/Info_Passive.png') as AppImage,
  },
  START: {
    active: require('@/src/images/buttonsApp/Start_Active.png') as AppImage,
    passive: require('@/src/images/buttonsApp/Start_Passive.png') as AppImage,
  },
  TASKS: {
    active: require('@/src/images/buttonsApp/Tasks_Active.png') as AppImage,
    passive: require('@/src/images/buttonsApp/Tasks_Passive.png') as AppImage,
  },
  TIMELINE: {
    active: require('@/src/images/buttonsApp/Timeline_Active.png') as AppImage,
    passive: require('@/src/images/buttonsApp/Timeline_Passive.png') as AppImage,
  },
  TODO: require('@/src/images/buttonsApp/todo.png') as AppImage,
};

export const receipt_button = require('@/src/images/selectorBar/active/receipt_button.png') as AppImage;
export const typeplate_button = require('@/src/images/selectorBar/active/typeplate_button.png') as AppImage;
export const brandmodel_button = require('@/src/images/selectorBar/active/brandmodel_button.png') as AppImage;
