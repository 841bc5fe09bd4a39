// Written by `npm run icons` from the tables in tools/icons/: make changes there.
import { type AppImage, entry, lazyProperties } from './entry';

/** Every icon of the app under its key, each drawn in one or more variants. */
export const AppIcons = lazyProperties({
  ACTIVE: entry('active', () => ({
    squared: require('@/src/images/iconsApp/active.png'),
    free: require('@/src/images/iconsApp/active_free.png'),
  })),
  ACTIVITY: entry('activityFat', () => ({
    squared: require('@/src/images/iconsApp/activityFat.png'),
    free: require('@/src/images/iconsApp/activityFat_free.png'),
  })),
  ADD: entry('add', () => ({
    squared: require('@/src/images/iconsApp/add.png'),
    free: require('@/src/images/iconsApp/add_free.png'),
  })),
  ADDRESS: entry('address', () => ({ rich: require('@/src/images/iconsApp/address_rich.png') })),
  ADDRESS_BOOK: entry('addressBook', () => ({ rich: require('@/src/images/iconsApp/addressBook_rich.png') })),
  APP_STORE: entry('appstore', () => ({
    squared: require('@/src/images/iconsApp/appstore.png'),
    free: require('@/src/images/iconsApp/appstore_free.png'),
  })),
  AR: entry('ar', () => ({
    squared: require('@/src/images/iconsApp/ar.png'),
    free: require('@/src/images/iconsApp/ar_free.png'),
    white: require('@/src/images/iconsApp/ar_white.png'),
  })),
  ASPECT: entry('aspect', () => ({
    squared: require('@/src/images/iconsApp/aspect.png'),
    free: require('@/src/images/iconsApp/aspect_free.png'),
  })),
  ATTENTION: entry('attention', () => ({
    squared: require('@/src/images/iconsApp/attention.png'),
    free: require('@/src/images/iconsApp/attention_free.png'),
    round: require('@/src/images/iconsApp/attention_round.png'),
  })),
  AVATAR: entry('avatar', () => ({ free: require('@/src/images/iconsApp/avatar_free.png') })),
  AVATAR_HOME: entry('avatarHome', () => ({ free: require('@/src/images/iconsApp/avatarHome_free.png') })),
  AVATAR_HOME_PHOTO: entry('avatarHomePhoto', () => ({
    free: require('@/src/images/iconsApp/avatarHomePhoto_free.png'),
  })),
  AVATAR_PHOTO: entry('avatarPhoto', () => ({ free: require('@/src/images/iconsApp/avatarPhoto_free.png') })),
  BACK_FAT: entry('backFat', () => ({ free: require('@/src/images/iconsApp/backFat_free.png') })),
  BOOK: entry('book', () => ({ rich: require('@/src/images/iconsApp/book_rich.png') })),
  BOX: entry('box', () => ({
    squared: require('@/src/images/iconsApp/box.png'),
    free: require('@/src/images/iconsApp/box_free.png'),
    white: require('@/src/images/iconsApp/box_white.png'),
    round: require('@/src/images/iconsApp/box_round.png'),
  })),
  BRAND: entry('brand', () => ({
    squared: require('@/src/images/iconsApp/brand.png'),
    free: require('@/src/images/iconsApp/brand_free.png'),
    white: require('@/src/images/iconsApp/brand_white.png'),
  })),
  BREAK: entry('break', () => ({
    squared: require('@/src/images/iconsApp/break.png'),
    free: require('@/src/images/iconsApp/break_free.png'),
  })),
  BUG: entry('bug', () => ({
    squared: require('@/src/images/iconsApp/bug.png'),
    free: require('@/src/images/iconsApp/bug_free.png'),
  })),
  BULB: entry('bulb', () => ({
    squared: require('@/src/images/iconsApp/bulb.png'),
    free: require('@/src/images/iconsApp/bulb_free.png'),
    off: require('@/src/images/iconsApp/bulb_off.png'),
  })),
  CALENDAR: entry('calendar', () => ({
    squared: require('@/src/images/iconsApp/calendar.png'),
    free: require('@/src/images/iconsApp/calendar_free.png'),
    white: require('@/src/images/iconsApp/calendar_white.png'),
    rich: require('@/src/images/iconsApp/calendar_rich.png'),
  })),
  CALENDAR_FAT: entry('calendarFat', () => ({
    squared: require('@/src/images/iconsApp/calendarFat.png'),
    free: require('@/src/images/iconsApp/calendarFat_free.png'),
    white: require('@/src/images/iconsApp/calendarFat_white.png'),
  })),
  CAMERA: entry('camera', () => ({
    squared: require('@/src/images/iconsApp/camera.png'),
    free: require('@/src/images/iconsApp/camera_free.png'),
    white: require('@/src/images/iconsApp/camera_white.png'),
  })),
  CATEGORY: entry('category', () => ({
    squared: require('@/src/images/iconsApp/category.png'),
    free: require('@/src/images/iconsApp/category_free.png'),
  })),
  CHANGE_PIN: entry('changepin', () => ({
    squared: require('@/src/images/iconsApp/changepin.png'),
    free: require('@/src/images/iconsApp/changepin_free.png'),
  })),
  CHAT: entry('chat', () => ({
    squared: require('@/src/images/iconsApp/chat.png'),
    free: require('@/src/images/iconsApp/chat_free.png'),
    white: require('@/src/images/iconsApp/chat_white.png'),
    rich: require('@/src/images/iconsApp/chat_rich.png'),
  })),
  CHECKMARK: entry('checkmark', () => ({
    squared: require('@/src/images/iconsApp/checkmark.png'),
    free: require('@/src/images/iconsApp/checkmark_free.png'),
    white: require('@/src/images/iconsApp/checkmark_white.png'),
  })),
  CHECKMARK_GREEN: entry('checkmarkGreen', () => ({
    free: require('@/src/images/iconsApp/checkmarkGreen_free.png'),
  })),
  CHEVRON_RIGHT: entry('chevronRight', () => ({
    orange: require('@/src/images/iconsApp/chevronRight_orange.png'),
  })),
  CLEAR: entry('clear', () => ({
    squared: require('@/src/images/iconsApp/clear.png'),
    free: require('@/src/images/iconsApp/clear_free.png'),
  })),
  CLEAR_FAT: entry('clearFat', () => ({ free: require('@/src/images/iconsApp/clearFat_free.png') })),
  CLOSE: entry('close', () => ({
    round: require('@/src/images/iconsApp/close_round.png'),
    orange: require('@/src/images/iconsApp/close_orange.png'),
  })),
  COLLAPSE: entry('collapse', () => ({
    squared: require('@/src/images/iconsApp/collapse.png'),
    free: require('@/src/images/iconsApp/collapse_free.png'),
    white: require('@/src/images/iconsApp/collapse_white.png'),
    grey: require('@/src/images/iconsApp/collapse_grey.png'),
  })),
  COLOR: entry('color', () => ({
    squared: require('@/src/images/iconsApp/color.png'),
    free: require('@/src/images/iconsApp/color_free.png'),
  })),
  CONSTRUCT: entry('construct', () => ({ rich: require('@/src/images/iconsApp/construct_rich.png') })),
  CONSTRUCTION: entry('construction', () => ({
    squared: require('@/src/images/iconsApp/construction.png'),
    free: require('@/src/images/iconsApp/construction_free.png'),
    round: require('@/src/images/iconsApp/construction_round.png'),
  })),
  CONTACT: entry('contact', () => ({
    squared: require('@/src/images/iconsApp/contact.png'),
    free: require('@/src/images/iconsApp/contact_free.png'),
  })),
  CONTENT: entry('content', () => ({
    squared: require('@/src/images/iconsApp/content.png'),
    free: require('@/src/images/iconsApp/content_free.png'),
  })),
  COPY: entry('copy', () => ({
    squared: require('@/src/images/iconsApp/copy.png'),
    free: require('@/src/images/iconsApp/copy_free.png'),
    white: require('@/src/images/iconsApp/copy_white.png'),
  })),
  COPY_TEXT: entry('copyText', () => ({
    free: require('@/src/images/iconsApp/copyText_free.png'),
    white: require('@/src/images/iconsApp/copyText_white.png'),
  })),
  COUPON: entry('coupon', () => ({ rich: require('@/src/images/iconsApp/coupon_rich.png') })),
  DATAPLATE: entry('dataplate', () => ({
    squared: require('@/src/images/iconsApp/dataplate.png'),
    free: require('@/src/images/iconsApp/dataplate_free.png'),
    white: require('@/src/images/iconsApp/dataplate_white.png'),
    rich: require('@/src/images/iconsApp/dataplate_rich.png'),
  })),
  DEVICES: entry('devices', () => ({
    squared: require('@/src/images/iconsApp/devices.png'),
    free: require('@/src/images/iconsApp/devices_free.png'),
  })),
  DEVICE_ANDROID: entry('deviceAndroid', () => ({
    squared: require('@/src/images/iconsApp/deviceAndroid.png'),
    free: require('@/src/images/iconsApp/deviceAndroid_free.png'),
  })),
  DEVICE_APPLE: entry('deviceApple', () => ({
    squared: require('@/src/images/iconsApp/deviceApple.png'),
    free: require('@/src/images/iconsApp/deviceApple_free.png'),
  })),
  DEVICE_DESKTOP: entry('deviceDesktop', () => ({
    squared: require('@/src/images/iconsApp/deviceDesktop.png'),
    free: require('@/src/images/iconsApp/deviceDesktop_free.png'),
  })),
  DIVIDER: entry('divider', () => ({
    squared: require('@/src/images/iconsApp/divider.png'),
    free: require('@/src/images/iconsApp/divider_free.png'),
  })),
  DELETE: entry('delete', () => ({
    squared: require('@/src/images/iconsApp/delete.png'),
    free: require('@/src/images/iconsApp/delete_free.png'),
  })),
  DOCUMENT: entry('document', () => ({
    squared: require('@/src/images/iconsApp/document.png'),
    free: require('@/src/images/iconsApp/document_free.png'),
    white: require('@/src/images/iconsApp/document_white.png'),
  })),
  DOOR: entry('door', () => ({
    squared: require('@/src/images/iconsApp/door.png'),
    free: require('@/src/images/iconsApp/door_free.png'),
    white: require('@/src/images/iconsApp/door_white.png'),
  })),
  DOWN: entry('down', () => ({
    squared: require('@/src/images/iconsApp/down.png'),
    free: require('@/src/images/iconsApp/down_free.png'),
  })),
  DOWNLOAD: entry('download', () => ({
    squared: require('@/src/images/iconsApp/download.png'),
    free: require('@/src/images/iconsApp/download_free.png'),
  })),
  DUPLICATE: entry('duplicate', () => ({
    squared: require('@/src/images/iconsApp/duplicate.png'),
    free: require('@/src/images/iconsApp/duplicate_free.png'),
    white: require('@/src/images/iconsApp/duplicate_white.png'),
  })),
  ELECTRICITY: entry('electricity', () => ({ rich: require('@/src/images/iconsApp/electricity_rich.png') })),
  ELLIPSIS: entry('ellipsis', () => ({ free: require('@/src/images/iconsApp/ellipsis_free.png') })),
  EMPTY: entry('empty', () => ({
    squared: require('@/src/images/iconsApp/empty.png'),
    free: require('@/src/images/iconsApp/empty_free.png'),
    white: require('@/src/images/iconsApp/empty_white.png'),
    round: require('@/src/images/iconsApp/empty_round.png'),
  })),
  END_DATE: entry('endDate', () => ({
    squared: require('@/src/images/iconsApp/endDate.png'),
    free: require('@/src/images/iconsApp/endDate_free.png'),
  })),
  EXPAND: entry('expand', () => ({
    squared: require('@/src/images/iconsApp/expand.png'),
    free: require('@/src/images/iconsApp/expand_free.png'),
    white: require('@/src/images/iconsApp/expand_white.png'),
    grey: require('@/src/images/iconsApp/expand_grey.png'),
  })),
  EXPERT: entry('expert', () => ({ rich: require('@/src/images/iconsApp/expert_rich.png') })),
  FAQ: entry('faq', () => ({
    squared: require('@/src/images/iconsApp/faq.png'),
    free: require('@/src/images/iconsApp/faq_free.png'),
    rich: require('@/src/images/iconsApp/faq_rich.png'),
  })),
  FAVOURITE: entry('favourite', () => ({
    squared: require('@/src/images/iconsApp/favourite.png'),
    free: require('@/src/images/iconsApp/favourite_free.png'),
    white: require('@/src/images/iconsApp/favourite_white.png'),
  })),
  FAVOURITE_REMOVE: entry('favouriteRemove', () => ({
    squared: require('@/src/images/iconsApp/favouriteRemove.png'),
    free: require('@/src/images/iconsApp/favouriteRemove_free.png'),
  })),
  FEED: entry('feed', () => ({
    squared: require('@/src/images/iconsApp/feed.png'),
    free: require('@/src/images/iconsApp/feed_free.png'),
    white: require('@/src/images/iconsApp/feed_white.png'),
    rich: require('@/src/images/iconsApp/feed_rich.png'),
  })),
  FILES: entry('files', () => ({
    squared: require('@/src/images/iconsApp/files.png'),
    free: require('@/src/images/iconsApp/files_free.png'),
    active: require('@/src/images/iconsApp/files_active.png'),
    passive: require('@/src/images/iconsApp/files_passive.png'),
  })),
  FILES_PROG: entry('filesProg', () => ({ free: require('@/src/images/iconsApp/filesProg_free.png') })),
  FILTER: entry('filter', () => ({
    squared: require('@/src/images/iconsApp/filter.png'),
    free: require('@/src/images/iconsApp/filter_free.png'),
  })),
  FINANCIALS: entry('financials', () => ({
    squared: require('@/src/images/iconsApp/financials.png'),
    round: require('@/src/images/iconsApp/financials_round.png'),
  })),
  FLAG: entry('flag', () => ({
    squared: require('@/src/images/iconsApp/flag.png'),
    free: require('@/src/images/iconsApp/flag_free.png'),
  })),
  FLASH: entry('flash', () => ({
    squared: require('@/src/images/iconsApp/flash.png'),
    free: require('@/src/images/iconsApp/flash_free.png'),
    white: require('@/src/images/iconsApp/flash_white.png'),
  })),
  FOLDER: entry('folder', () => ({
    squared: require('@/src/images/iconsApp/folder.png'),
    free: require('@/src/images/iconsApp/folder_free.png'),
  })),
  FOLDERS: entry('folders', () => ({
    active: require('@/src/images/iconsApp/folders_active.png'),
    passive: require('@/src/images/iconsApp/folders_passive.png'),
  })),
  GLOBE: entry('globe', () => ({
    squared: require('@/src/images/iconsApp/globe.png'),
    free: require('@/src/images/iconsApp/globe_free.png'),
    white: require('@/src/images/iconsApp/globe_white.png'),
  })),
  GOOGLE: entry('google', () => ({
    squared: require('@/src/images/iconsApp/google.png'),
    free: require('@/src/images/iconsApp/google_free.png'),
  })),
  GOOGLE_PLAY: entry('googleplay', () => ({
    squared: require('@/src/images/iconsApp/googleplay.png'),
    free: require('@/src/images/iconsApp/googleplay_free.png'),
  })),
  GO_TO: entry('goto', () => ({
    squared: require('@/src/images/iconsApp/goto.png'),
    free: require('@/src/images/iconsApp/goto_free.png'),
  })),
  GROUP: entry('group', () => ({ rich: require('@/src/images/iconsApp/group_rich.png') })),
  HIDE: entry('hide', () => ({
    squared: require('@/src/images/iconsApp/hide.png'),
    free: require('@/src/images/iconsApp/hide_free.png'),
  })),
  HAPTIC: entry('haptic', () => ({
    squared: require('@/src/images/iconsApp/haptic.png'),
    free: require('@/src/images/iconsApp/haptic_free.png'),
  })),
  HEART: entry('heart', () => ({
    squared: require('@/src/images/iconsApp/heart.png'),
    free: require('@/src/images/iconsApp/heart_free.png'),
    grey: require('@/src/images/iconsApp/heart_grey.png'),
  })),
  HEATING: entry('heating', () => ({ rich: require('@/src/images/iconsApp/heating_rich.png') })),
  HELP: entry('help', () => ({
    squared: require('@/src/images/iconsApp/help.png'),
    free: require('@/src/images/iconsApp/help_free.png'),
  })),
  HISTORY: entry('history', () => ({
    squared: require('@/src/images/iconsApp/history.png'),
    free: require('@/src/images/iconsApp/history_free.png'),
  })),
  HOME: entry('home', () => ({
    squared: require('@/src/images/iconsApp/home.png'),
    free: require('@/src/images/iconsApp/home_free.png'),
    white: require('@/src/images/iconsApp/home_white.png'),
  })),
  HOME_EMAIL: entry('homeEmail', () => ({ rich: require('@/src/images/iconsApp/homeEmail_rich.png') })),
  HOME_FAT: entry('homeFat', () => ({
    squared: require('@/src/images/iconsApp/homeFat.png'),
    free: require('@/src/images/iconsApp/homeFat_free.png'),
    round: require('@/src/images/iconsApp/homeFat_round.png'),
    grey: require('@/src/images/iconsApp/homeFat_grey.png'),
  })),
  HOME_GALLERY: entry('homeGallery', () => ({ rich: require('@/src/images/iconsApp/homeGallery_rich.png') })),
  HOME_INFO: entry('homeInfo', () => ({ rich: require('@/src/images/iconsApp/homeInfo_rich.png') })),
  HOME_SETTINGS: entry('homeSettings', () => ({
    rich: require('@/src/images/iconsApp/homeSettings_rich.png'),
  })),
  HOME_FAT_ADD: entry('homeFatAdd', () => ({ free: require('@/src/images/iconsApp/homeFatAdd_free.png') })),
  VORLA: entry('vorla', () => ({
    squared: require('@/src/images/iconsApp/vorla.png'),
    free: require('@/src/images/iconsApp/vorla_free.png'),
    round: require('@/src/images/iconsApp/vorla_round.png'),
  })),
  VORLA_LOGO: entry('vorlaLogo', () => ({ free: require('@/src/images/iconsApp/vorlaLogo_free.png') })),
  HOMES: entry('homes', () => ({
    squared: require('@/src/images/iconsApp/homes.png'),
    free: require('@/src/images/iconsApp/homes_free.png'),
  })),
  IMAGES: entry('images', () => ({
    squared: require('@/src/images/iconsApp/images.png'),
    free: require('@/src/images/iconsApp/images_free.png'),
    white: require('@/src/images/iconsApp/images_white.png'),
    dark: require('@/src/images/iconsApp/images_dark.png'),
  })),
  IMAGE_SQUARE: entry('imageSquare', () => ({
    squared: require('@/src/images/iconsApp/imageSquare.png'),
    free: require('@/src/images/iconsApp/imageSquare_free.png'),
  })),
  IMAGES_RICH: entry('imagesRich', () => ({ squared: require('@/src/images/iconsApp/imagesRich.png') })),
  IMAGE_TALL: entry('imageTall', () => ({
    squared: require('@/src/images/iconsApp/imageTall.png'),
    free: require('@/src/images/iconsApp/imageTall_free.png'),
  })),
  IMAGE_WIDE: entry('imageWide', () => ({
    squared: require('@/src/images/iconsApp/imageWide.png'),
    free: require('@/src/images/iconsApp/imageWide_free.png'),
  })),
  INBOX: entry('inbox', () => ({
    squared: require('@/src/images/iconsApp/inbox.png'),
    free: require('@/src/images/iconsApp/inbox_free.png'),
    white: require('@/src/images/iconsApp/inbox_white.png'),
    rich: require('@/src/images/iconsApp/inbox_rich.png'),
  })),
  INTEGRITY: entry('integrity', () => ({
    squared: require('@/src/images/iconsApp/integrity.png'),
    free: require('@/src/images/iconsApp/integrity_free.png'),
  })),
  INSURANCE: entry('insurance', () => ({
    squared: require('@/src/images/iconsApp/insurance.png'),
    round: require('@/src/images/iconsApp/insurance_round.png'),
  })),
  INVITE: entry('invite', () => ({
    squared: require('@/src/images/iconsApp/invite.png'),
    free: require('@/src/images/iconsApp/invite_free.png'),
  })),
  KEY: entry('key', () => ({
    squared: require('@/src/images/iconsApp/key.png'),
    free: require('@/src/images/iconsApp/key_free.png'),
    round: require('@/src/images/iconsApp/key_round.png'),
  })),
  LANGUAGE: entry('language', () => ({
    squared: require('@/src/images/iconsApp/language.png'),
    free: require('@/src/images/iconsApp/language_free.png'),
  })),
  LINK: entry('link', () => ({
    squared: require('@/src/images/iconsApp/link.png'),
    free: require('@/src/images/iconsApp/link_free.png'),
    white: require('@/src/images/iconsApp/link_white.png'),
  })),
  LIST: entry('list', () => ({
    squared: require('@/src/images/iconsApp/list.png'),
    free: require('@/src/images/iconsApp/list_free.png'),
  })),
  LOCK: entry('lock', () => ({
    squared: require('@/src/images/iconsApp/lock.png'),
    free: require('@/src/images/iconsApp/lock_free.png'),
  })),
  LOGIN: entry('login', () => ({
    squared: require('@/src/images/iconsApp/login.png'),
    free: require('@/src/images/iconsApp/login_free.png'),
  })),
  LOGOUT: entry('logout', () => ({
    squared: require('@/src/images/iconsApp/logout.png'),
    free: require('@/src/images/iconsApp/logout_free.png'),
  })),
  MAINTENANCE: entry('maintenance', () => ({
    squared: require('@/src/images/iconsApp/maintenance.png'),
    round: require('@/src/images/iconsApp/maintenance_round.png'),
  })),
  MAIL: entry('mail', () => ({
    squared: require('@/src/images/iconsApp/mail.png'),
    free: require('@/src/images/iconsApp/mail_free.png'),
  })),
  MATERIAL: entry('material', () => ({ rich: require('@/src/images/iconsApp/material_rich.png') })),
  MEASUREMENT: entry('measurement', () => ({ free: require('@/src/images/iconsApp/measurement_free.png') })),
  MORTGAGE: entry('mortgage', () => ({ rich: require('@/src/images/iconsApp/mortgage_rich.png') })),
  MOVING: entry('moving', () => ({
    squared: require('@/src/images/iconsApp/moving.png'),
    free: require('@/src/images/iconsApp/moving_free.png'),
  })),
  MULTI_SELECT: entry('multiSelect', () => ({
    squared: require('@/src/images/iconsApp/multiSelect.png'),
    free: require('@/src/images/iconsApp/multiSelect_free.png'),
  })),
  MULTI_UNSELECT: entry('multiUnselect', () => ({
    squared: require('@/src/images/iconsApp/multiUnselect.png'),
    free: require('@/src/images/iconsApp/multiUnselect_free.png'),
  })),
  NEW_IMAGE: entry('newImage', () => ({ free: require('@/src/images/iconsApp/newImage_free.png') })),
  OTHER: entry('other', () => ({
    squared: require('@/src/images/iconsApp/other.png'),
    free: require('@/src/images/iconsApp/other_free.png'),
    round: require('@/src/images/iconsApp/other_round.png'),
  })),
  OVERDUE: entry('overdue', () => ({
    squared: require('@/src/images/iconsApp/overdue.png'),
    free: require('@/src/images/iconsApp/overdue_free.png'),
  })),
  PAINT: entry('paint', () => ({ rich: require('@/src/images/iconsApp/paint_rich.png') })),
  PASTE: entry('paste', () => ({
    squared: require('@/src/images/iconsApp/paste.png'),
    free: require('@/src/images/iconsApp/paste_free.png'),
    white: require('@/src/images/iconsApp/paste_white.png'),
  })),
  PEN: entry('pen', () => ({
    squared: require('@/src/images/iconsApp/pen.png'),
    free: require('@/src/images/iconsApp/pen_free.png'),
    white: require('@/src/images/iconsApp/pen_white.png'),
  })),
  PERSON: entry('person', () => ({
    squared: require('@/src/images/iconsApp/person.png'),
    free: require('@/src/images/iconsApp/person_free.png'),
    grey: require('@/src/images/iconsApp/person_grey.png'),
  })),
  PIN: entry('pin', () => ({
    squared: require('@/src/images/iconsApp/pin.png'),
    free: require('@/src/images/iconsApp/pin_free.png'),
  })),
  PLANNING: entry('planning', () => ({ rich: require('@/src/images/iconsApp/planning_rich.png') })),
  PLANS: entry('plans', () => ({ rich: require('@/src/images/iconsApp/plans_rich.png') })),
  PROJECT: entry('project', () => ({ rich: require('@/src/images/iconsApp/project_rich.png') })),
  PROPERTY: entry('property', () => ({ rich: require('@/src/images/iconsApp/property_rich.png') })),
  QUICK: entry('quick', () => ({
    squared: require('@/src/images/iconsApp/quick.png'),
    free: require('@/src/images/iconsApp/quick_free.png'),
  })),
  RECEIPT: entry('receipt', () => ({
    squared: require('@/src/images/iconsApp/receipt.png'),
    free: require('@/src/images/iconsApp/receipt_free.png'),
    white: require('@/src/images/iconsApp/receipt_white.png'),
    round: require('@/src/images/iconsApp/receipt_round.png'),
    rich: require('@/src/images/iconsApp/receipt_rich.png'),
  })),
  RECEIPT_BACKGROUND: entry('receiptBackground', () => ({
    free: require('@/src/images/iconsApp/receiptBackground_free.png'),
  })),
  RECEIPT_DONE_DARK: entry('receiptDoneDark', () => ({
    free: require('@/src/images/iconsApp/receiptDoneDark_free.png'),
  })),
  RECEIPT_HAND: entry('receiptHand', () => ({ rich: require('@/src/images/iconsApp/receiptHand_rich.png') })),
  RING: entry('ring', () => ({ rich: require('@/src/images/iconsApp/ring_rich.png') })),
  ROLLER: entry('roller', () => ({ free: require('@/src/images/iconsApp/roller_free.png') })),
  ROOMS: entry('rooms', () => ({ rich: require('@/src/images/iconsApp/rooms_rich.png') })),
  QR_SCAN: entry('qrScan', () => ({
    squared: require('@/src/images/iconsApp/qrScan.png'),
    free: require('@/src/images/iconsApp/qrScan_free.png'),
  })),
  RECOMMEND: entry('recommend', () => ({
    squared: require('@/src/images/iconsApp/recommend.png'),
    free: require('@/src/images/iconsApp/recommend_free.png'),
  })),
  REMINDER: entry('reminder', () => ({
    squared: require('@/src/images/iconsApp/reminder.png'),
    free: require('@/src/images/iconsApp/reminder_free.png'),
    round: require('@/src/images/iconsApp/reminder_round.png'),
  })),
  RENOVATION: entry('renovation', () => ({
    squared: require('@/src/images/iconsApp/renovation.png'),
    free: require('@/src/images/iconsApp/renovation_free.png'),
    round: require('@/src/images/iconsApp/renovation_round.png'),
  })),
  REORDER: entry('reorder', () => ({
    squared: require('@/src/images/iconsApp/reorder.png'),
    free: require('@/src/images/iconsApp/reorder_free.png'),
  })),
  REORDER_HORIZONTAL: entry('reorderHorizontal', () => ({
    squared: require('@/src/images/iconsApp/reorderHorizontal.png'),
    free: require('@/src/images/iconsApp/reorderHorizontal_free.png'),
  })),
  RIGHT: entry('right', () => ({ free: require('@/src/images/iconsApp/right_free.png') })),
  ROOM: entry('room', () => ({
    squared: require('@/src/images/iconsApp/room.png'),
    free: require('@/src/images/iconsApp/room_free.png'),
    white: require('@/src/images/iconsApp/room_white.png'),
  })),
  ROTATE: entry('rotate', () => ({
    squared: require('@/src/images/iconsApp/rotate.png'),
    free: require('@/src/images/iconsApp/rotate_free.png'),
  })),
  SCAN: entry('scan', () => ({
    squared: require('@/src/images/iconsApp/scan.png'),
    free: require('@/src/images/iconsApp/scan_free.png'),
  })),
  SCAN_DATAPLATE: entry('scanDataplate', () => ({
    squared: require('@/src/images/iconsApp/scanDataplate.png'),
    free: require('@/src/images/iconsApp/scanDataplate_free.png'),
  })),
  SCAN_DOCUMENT: entry('scanDocument', () => ({
    squared: require('@/src/images/iconsApp/scanDocument.png'),
    free: require('@/src/images/iconsApp/scanDocument_free.png'),
  })),
  SCAN_QR: entry('scanQR', () => ({
    squared: require('@/src/images/iconsApp/scanQR.png'),
    free: require('@/src/images/iconsApp/scanQR_free.png'),
  })),
  SCAN_RECEIPT: entry('scanReceipt', () => ({
    squared: require('@/src/images/iconsApp/scanReceipt.png'),
    free: require('@/src/images/iconsApp/scanReceipt_free.png'),
  })),
  SEARCH: entry('search', () => ({
    squared: require('@/src/images/iconsApp/search.png'),
    free: require('@/src/images/iconsApp/search_free.png'),
    white: require('@/src/images/iconsApp/search_white.png'),
  })),
  SECURITY: entry('security', () => ({ rich: require('@/src/images/iconsApp/security_rich.png') })),
  SEND: entry('send', () => ({
    squared: require('@/src/images/iconsApp/send.png'),
    free: require('@/src/images/iconsApp/send_free.png'),
    white: require('@/src/images/iconsApp/send_white.png'),
  })),
  SERVICE: entry('service', () => ({
    squared: require('@/src/images/iconsApp/service.png'),
    free: require('@/src/images/iconsApp/service_free.png'),
    round: require('@/src/images/iconsApp/service_round.png'),
  })),
  SERVICES: entry('services', () => ({
    squared: require('@/src/images/iconsApp/services.png'),
    round: require('@/src/images/iconsApp/services_round.png'),
  })),
  SET_SIZE: entry('size', () => ({
    squared: require('@/src/images/iconsApp/size.png'),
    free: require('@/src/images/iconsApp/size_free.png'),
  })),
  SETTINGS: entry('settings', () => ({
    squared: require('@/src/images/iconsApp/settings.png'),
    free: require('@/src/images/iconsApp/settings_free.png'),
    white: require('@/src/images/iconsApp/settings_white.png'),
  })),
  SHARE: entry('share', () => ({
    squared: require('@/src/images/iconsApp/share.png'),
    free: require('@/src/images/iconsApp/share_free.png'),
  })),
  SHARED_WITH: entry('sharedWith', () => ({
    squared: require('@/src/images/iconsApp/sharedWith.png'),
    free: require('@/src/images/iconsApp/sharedWith_free.png'),
    white: require('@/src/images/iconsApp/sharedWith_white.png'),
  })),
  SHORTCUT: entry('shortcut', () => ({
    squared: require('@/src/images/iconsApp/shortcut.png'),
    free: require('@/src/images/iconsApp/shortcut_free.png'),
  })),
  SHORTCUT_REMOVE: entry('shortcutRemove', () => ({
    squared: require('@/src/images/iconsApp/shortcutRemove.png'),
    free: require('@/src/images/iconsApp/shortcutRemove_free.png'),
  })),
  SHOW: entry('show', () => ({
    squared: require('@/src/images/iconsApp/show.png'),
    free: require('@/src/images/iconsApp/show_free.png'),
  })),
  SOCIETY: entry('society', () => ({ rich: require('@/src/images/iconsApp/society_rich.png') })),
  SORT_DOWN: entry('sortDown', () => ({
    squared: require('@/src/images/iconsApp/sortDown.png'),
    free: require('@/src/images/iconsApp/sortDown_free.png'),
  })),
  SORT_UP: entry('sortUp', () => ({
    squared: require('@/src/images/iconsApp/sortUp.png'),
    free: require('@/src/images/iconsApp/sortUp_free.png'),
  })),
  STAR: entry('star', () => ({
    squared: require('@/src/images/iconsApp/star.png'),
    free: require('@/src/images/iconsApp/star_free.png'),
    white: require('@/src/images/iconsApp/star_white.png'),
  })),
  START: entry('start', () => ({
    active: require('@/src/images/iconsApp/start_active.png'),
    passive: require('@/src/images/iconsApp/start_passive.png'),
  })),
  START_DATE: entry('startDate', () => ({
    squared: require('@/src/images/iconsApp/startDate.png'),
    free: require('@/src/images/iconsApp/startDate_free.png'),
  })),
  STICKIES: entry('stickies', () => ({
    squared: require('@/src/images/iconsApp/stickies.png'),
    free: require('@/src/images/iconsApp/stickies_free.png'),
    rich: require('@/src/images/iconsApp/stickies_rich.png'),
  })),
  STICKIES_FAT: entry('stickiesFat', () => ({
    squared: require('@/src/images/iconsApp/stickiesFat.png'),
    rich: require('@/src/images/iconsApp/stickiesFat_rich.png'),
  })),
  SUN: entry('sun', () => ({
    squared: require('@/src/images/iconsApp/sun.png'),
    free: require('@/src/images/iconsApp/sun_free.png'),
  })),
  SWAP: entry('swap', () => ({
    squared: require('@/src/images/iconsApp/swap.png'),
    free: require('@/src/images/iconsApp/swap_free.png'),
  })),
  TAG: entry('tag', () => ({
    squared: require('@/src/images/iconsApp/tag.png'),
    free: require('@/src/images/iconsApp/tag_free.png'),
  })),
  TASK: entry('task', () => ({
    squared: require('@/src/images/iconsApp/task.png'),
    free: require('@/src/images/iconsApp/task_free.png'),
  })),
  TASKS: entry('tasks', () => ({
    active: require('@/src/images/iconsApp/tasks_active.png'),
    passive: require('@/src/images/iconsApp/tasks_passive.png'),
  })),
  TASK_EMPTY: entry('taskEmpty', () => ({
    squared: require('@/src/images/iconsApp/taskEmpty.png'),
    free: require('@/src/images/iconsApp/taskEmpty_free.png'),
  })),
  TASK_HOLLOW: entry('taskHollow', () => ({
    squared: require('@/src/images/iconsApp/taskHollow.png'),
    free: require('@/src/images/iconsApp/taskHollow_free.png'),
  })),
  THUMB: entry('thumb', () => ({
    squared: require('@/src/images/iconsApp/thumb.png'),
    free: require('@/src/images/iconsApp/thumb_free.png'),
  })),
  TIMELINE: entry('timeline', () => ({
    free: require('@/src/images/iconsApp/timeline_free.png'),
    rich: require('@/src/images/iconsApp/timeline_rich.png'),
    active: require('@/src/images/iconsApp/timeline_active.png'),
    passive: require('@/src/images/iconsApp/timeline_passive.png'),
  })),
  TIPS: entry('tips', () => ({
    squared: require('@/src/images/iconsApp/tips.png'),
    free: require('@/src/images/iconsApp/tips_free.png'),
    white: require('@/src/images/iconsApp/tips_white.png'),
    rich: require('@/src/images/iconsApp/tips_rich.png'),
  })),
  TITLE: entry('title', () => ({
    squared: require('@/src/images/iconsApp/title.png'),
    free: require('@/src/images/iconsApp/title_free.png'),
  })),
  TOGGLE_ALL: entry('toggleAll', () => ({
    squared: require('@/src/images/iconsApp/toggleAll.png'),
    free: require('@/src/images/iconsApp/toggleAll_free.png'),
  })),
  TO_DO: entry('todo', () => ({
    squared: require('@/src/images/iconsApp/todo.png'),
    free: require('@/src/images/iconsApp/todo_free.png'),
    white: require('@/src/images/iconsApp/todo_white.png'),
  })),
  TOGGLE_OFF: entry('toggleOff', () => ({
    squared: require('@/src/images/iconsApp/toggleOff.png'),
    free: require('@/src/images/iconsApp/toggleOff_free.png'),
  })),
  TOGGLE_ON: entry('toggleOn', () => ({
    squared: require('@/src/images/iconsApp/toggleOn.png'),
    free: require('@/src/images/iconsApp/toggleOn_free.png'),
  })),
  TRASH: entry('trash', () => ({
    squared: require('@/src/images/iconsApp/trash.png'),
    free: require('@/src/images/iconsApp/trash_free.png'),
    white: require('@/src/images/iconsApp/trash_white.png'),
  })),
  TRASH_COMPLETED: entry('trashCompleted', () => ({
    squared: require('@/src/images/iconsApp/trashCompleted.png'),
    free: require('@/src/images/iconsApp/trashCompleted_free.png'),
  })),
  TUTORIAL: entry('tutorial', () => ({
    free: require('@/src/images/iconsApp/tutorial_free.png'),
    rich: require('@/src/images/iconsApp/tutorial_rich.png'),
  })),
  UP: entry('up', () => ({
    squared: require('@/src/images/iconsApp/up.png'),
    free: require('@/src/images/iconsApp/up_free.png'),
  })),
  UPDATE: entry('update', () => ({
    squared: require('@/src/images/iconsApp/update.png'),
    free: require('@/src/images/iconsApp/update_free.png'),
  })),
  UTILITIES: entry('utilities', () => ({
    squared: require('@/src/images/iconsApp/utilities.png'),
    round: require('@/src/images/iconsApp/utilities_round.png'),
  })),
  VALUATION: entry('valuation', () => ({ rich: require('@/src/images/iconsApp/valuation_rich.png') })),
  VIDEO: entry('video', () => ({
    squared: require('@/src/images/iconsApp/video.png'),
    free: require('@/src/images/iconsApp/video_free.png'),
    white: require('@/src/images/iconsApp/video_white.png'),
  })),
  VIDEO_CAMERA: entry('videocamera', () => ({
    squared: require('@/src/images/iconsApp/videocamera.png'),
    free: require('@/src/images/iconsApp/videocamera_free.png'),
  })),
  VIDEO_FAT: entry('videoFat', () => ({
    squared: require('@/src/images/iconsApp/videoFat.png'),
    free: require('@/src/images/iconsApp/videoFat_free.png'),
    white: require('@/src/images/iconsApp/videoFat_white.png'),
  })),
  WATER: entry('water', () => ({ rich: require('@/src/images/iconsApp/water_rich.png') })),
  WHEN: entry('when', () => ({ rich: require('@/src/images/iconsApp/when_rich.png') })),
  WHY: entry('why', () => ({
    squared: require('@/src/images/iconsApp/why.png'),
    rich: require('@/src/images/iconsApp/why_rich.png'),
  })),
  YOUTUBE: entry('youtube', () => ({
    squared: require('@/src/images/iconsApp/youtube.png'),
    free: require('@/src/images/iconsApp/youtube_free.png'),
  })),
  ZOOM: entry('zoom', () => ({
    squared: require('@/src/images/iconsApp/zoom.png'),
    free: require('@/src/images/iconsApp/zoom_free.png'),
  })),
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

/**
 * This and the two below stand on their own, outside `AppIcons` and `AppButtons`. They have no
 * variants and no `iconNames`, so `findIconByName('receipt_button')` looks for
 * `receipt_button.png`, does not find it and gives undefined; they can be reached only by
 * importing them. The test that compares tables with folders reads `iconsApp` and `buttonsApp`,
 * not `selectorBar/active`, so an extra file in that folder goes unnoticed. The picture is also
 * separate from `AppIcons.RECEIPT`: changing one leaves the other as it is.
 */
export const receipt_button = require('@/src/images/selectorBar/active/receipt_button.png') as AppImage;
/**
 * Not the same picture as `AppIcons.DATAPLATE`, which `PION_ICONS` and `SQUARE_PLATE_ICONS` give
 * for a type plate, so a new drawing of one has to be made for the other as well if they are to
 * match. The `require` runs when this module is loaded, whereas those in `AppIcons` sit inside
 * functions handed to `entry`.
 */
export const typeplate_button = require('@/src/images/selectorBar/active/typeplate_button.png') as AppImage;
/**
 * The name of the export is the file's name without its extension, as with the two above, and
 * importers depend on it: renaming the file means changing the path, while renaming the export
 * also touches each place that imports it. `AppIcons.BRAND` is a different picture with its own
 * files. As `require` has no precise type, the cast only tells the type checker what to expect; a
 * wrong path comes to light when the bundler resolves it, not in type checking.
 */
export const brandmodel_button = require('@/src/images/selectorBar/active/brandmodel_button.png') as AppImage;
