/*
 * Maps icon names to SVG sources for `kit-icon`. Some come from ionicons, whose exports are SVG
 * data URLs; the others are drawn here as plain markup by `lines`. `markupOf` accepts both forms
 * and tells them apart by the leading angle bracket. `loadOwnIcons` imports the map on demand and
 * puts it into the `ownIcons` signal as a whole, so icons that wait for it redraw at that moment.
 * Names must match exactly, and two names may share one drawing, as `link` and `external-link` do.
 */
import {
  accessibilityOutline,
  addOutline,
  arrowBackOutline,
  arrowForwardOutline,
  attachOutline,
  bandageOutline,
  businessOutline,
  cashOutline,
  chatboxEllipsesOutline,
  chatbubbleOutline,
  checkmarkOutline,
  chevronDownOutline,
  chevronForwardOutline,
  chevronUpOutline,
  closeOutline,
  copyOutline,
  createOutline,
  documentTextOutline,
  downloadOutline,
  eyeOffOutline,
  eyeOutline,
  headsetOutline,
  helpCircleOutline,
  hourglassOutline,
  informationCircleOutline,
  logOutOutline,
  notificationsOutline,
  openOutline,
  personOutline,
  refreshOutline,
  removeOutline,
  searchOutline,
  settingsOutline,
  shareOutline,
  shieldCheckmarkOutline,
  swapHorizontalOutline,
  timeOutline,
  trashOutline,
  trendingUpOutline,
  walletOutline,
  warningOutline,
} from 'ionicons/icons';

/** A drawing of our own: lines on a grid of 24. */
function lines(path: string, more = ''): string {
  // Strokes use `currentColor`, so the drawing takes the text colour around it, and without a fill
  // closed shapes stay outlines. No stroke width is set here, so it comes from CSS or is SVG's
  // default of 1. `more` follows the path inside the same SVG and inherits these settings unless
  // its elements set their own. An empty `path`, as for `badge-dot`, draws nothing and leaves just
  // the extra markup. Both arguments are inserted unescaped, so `path` must not contain a double
  // quote. The namespace is required: the text is parsed as XML, where elements without it would
  // not be drawn as SVG.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/>${more}</svg>`;
}

/**
 * Sets its own fill and turns the stroke off, because `lines` would otherwise draw a hollow ring
 * whose size depends on the line width. The centre is always at half height. With x at 5, 12 and
 * 19, as in the `more` icon, the dots span 3.25 to 6.75, 10.25 to 13.75 and 17.25 to 20.75, which
 * leaves 3.25 free at both sides.
 */
const dot = (x: number) => `<circle cx="${x}" cy="12" r="1.750" fill="currentColor" stroke="none"/>`;
/**
 * Four rounded corner brackets of a square from 4 to 20, each with a radius of 2 and open between
 * 8 and 16. The first one starts at (4, 8), goes up to (4, 6), bends to (6, 4) and ends at (8, 4).
 * The last one ends at (4, 16), so a path appended to this text must begin with an absolute `M`; a
 * relative move would start from that point.
 */
const scanCorners = 'M4 8V6a2 2 0 0 1 2-2h2M16 4h2a2 2 0 0 1 2 2v2M20 16v2a2 2 0 0 1-2 2h-2M8 20H6a2 2 0 0 1-2-2v-2';

/** What `name` of `kit-icon` may be; "logo" is the bank's own mark and comes from the theme. */
export const builtInIcons: Readonly<Record<string, string>> = {
  'accounts-outline': walletOutline,
  add: addOutline,
  'add-bank': lines(
    'M3.500 9.500 11 4.500l7.500 5v1h-15zM5.500 13.500v4M11 13.500v4M3.500 20.250h8M17.500 14v6M14.500 17h6',
  ),
  'arrow-back': arrowBackOutline,
  'arrow-down': chevronDownOutline,
  'arrow-forward': arrowForwardOutline,
  'arrow-more': chevronForwardOutline,
  'arrow-up': chevronUpOutline,
  attach: attachOutline,
  'badge-dot': lines('', '<circle cx="12" cy="12" r="4" fill="currentColor" stroke="none"/>'),
  banknotes: cashOutline,
  'biometrics-face': lines(
    `${scanCorners}M9 9.250v1M15 9.250v1M12.250 9.250v3.500h-1M9.250 15.250c1.600 1.200 3.900 1.200 5.500 0`,
  ),
  'biometrics-iris': lines(
    `${scanCorners}M6.750 12c2.800-4 7.700-4 10.500 0-2.800 4-7.700 4-10.500 0z`,
    '<circle cx="12" cy="12" r="1.250"/>',
  ),
  'biometrics-touch': lines(
    'M5 7.250a8.400 8.400 0 0 1 14 0M4.250 15.500c.5-1.100.75-2.300.75-3.500a7 7 0 0 1 14 0c0 1.700-.1 3.200-.4 4.750M6.750 18.500c1-1.900 1.500-4.100 1.500-6.500a3.750 3.750 0 0 1 7.500 0c0 2.900-.4 5.500-1.250 7.750M12 12c0 3.300-.75 6.200-2.250 8.500',
  ),
  business: businessOutline,
  calendar: lines(
    'M5.750 4.500h12.500a2.250 2.250 0 0 1 2.250 2.250v11.500a2.250 2.250 0 0 1-2.250 2.250H5.750a2.250 2.250 0 0 1-2.250-2.250V6.750A2.250 2.250 0 0 1 5.750 4.500zM3.500 9.750h17M8 2.750v3.500M16 2.750v3.500',
  ),
  chat: chatbubbleOutline,
  'checkmark-selected': checkmarkOutline,
  clock: timeOutline,
  close: closeOutline,
  cog: settingsOutline,
  coinstack: lines(
    'M12 4.250c4 0 7.250 1.200 7.250 2.750S16 9.750 12 9.750 4.750 8.550 4.750 7 8 4.250 12 4.250zM4.750 7v5c0 1.550 3.250 2.750 7.250 2.750s7.250-1.200 7.250-2.750V7M4.750 12v5c0 1.550 3.250 2.750 7.250 2.750s7.250-1.200 7.250-2.750v-5',
  ),
  copy: copyOutline,
  document: documentTextOutline,
  download: downloadOutline,
  edit: createOutline,
  'external-link': openOutline,
  feedback: chatboxEllipsesOutline,
  'globe-transfer': lines(
    'M20.250 10.500a8.500 8.500 0 1 0-9.750 9.750M3.500 12h9M12 3.500c-2.200 2.300-3.300 5.100-3.300 8.500 0 3.200 1 5.900 3 8.200M12 3.500c1.900 2 3 4.300 3.250 7M14 15h7M18.750 12.750 21 15l-2.250 2.250M21 19.750h-7M16.250 17.500 14 19.750 16.250 22',
  ),
  help: helpCircleOutline,
  'help-decoration': lines(
    'M8.500 8.750a3.500 3.500 0 1 1 5.300 3c-1.200.750-1.800 1.400-1.800 2.750v.250M12 18.500h.010',
  ),
  hide: eyeOffOutline,
  home: lines(
    'M3.500 10 12 3.250 20.500 10v8.250a2.250 2.250 0 0 1-2.250 2.250H5.750a2.250 2.250 0 0 1-2.250-2.250zM9.250 20.500v-6h5.500v6',
  ),
  illness: lines(
    'M12 20S3.500 15.500 3.500 9.400A4.600 4.600 0 0 1 12 7a4.600 4.600 0 0 1 8.500 2.400C20.500 15.500 12 20 12 20zM12 10v4.500M9.750 12.250h4.500',
  ),
  'inbox-outline': lines(
    'M6.500 4.500h11a2 2 0 0 1 2 1.600l1.250 6.650v4.500a2.250 2.250 0 0 1-2.250 2.250h-13a2.250 2.250 0 0 1-2.250-2.250v-4.500L4.500 6.100a2 2 0 0 1 2-1.600zM3.250 12.750H9a3 3 0 0 0 6 0h5.750',
  ),
  incapacity: bandageOutline,
  information: informationCircleOutline,
  'information-decoration': lines('M10 10.500h2v7.250M9.500 17.750h5M12 6.500h.010'),
  investment: trendingUpOutline,
  life: accessibilityOutline,
  link: openOutline,
  'log-out': logOutOutline,
  moneybag: lines(
    'M9 7.750 7.250 4h9.500L15 7.750zM9 7.750c-2.900 2-4.750 4.700-4.750 7.500 0 3.200 2.200 5 5 5h5.500c2.800 0 5-1.800 5-5 0-2.800-1.850-5.500-4.750-7.500M9.750 14h4.500M12 11.750v4.500',
  ),
  more: lines('', dot(5) + dot(12) + dot(19)),
  notification: notificationsOutline,
  'payment-card': lines(
    'M5.500 5.500h13A2.500 2.500 0 0 1 21 8v8a2.500 2.500 0 0 1-2.500 2.500h-13A2.500 2.500 0 0 1 3 16V8a2.500 2.500 0 0 1 2.500-2.500zM3 10h18M6.500 14.500h3',
  ),
  pdf: lines(
    'M19 10.250V8.500l-5-5H7.250A2.250 2.250 0 0 0 5 5.750v4.500M13.750 3.500v5H19M3.500 20v-6h1.250a1.750 1.750 0 0 1 0 3.500H3.500M10 20v-6h1a3 3 0 0 1 0 6zM17.250 20v-6h3.250M17.250 17h2.500',
  ),
  pension: hourglassOutline,
  person: personOutline,
  'person-outline': personOutline,
  piggybank: lines(
    'M11 6.500c1.300 0 2.500.200 3.500.600L17.250 5v3.400c1 .700 1.750 1.550 2.150 2.600h1.350v4h-1.600a7 7 0 0 1-1.900 2.100v2.400h-3v-1.300a12 12 0 0 1-5.500 0v1.300h-3v-2.500a6.200 6.200 0 0 1-2.500-4.800c0-3.200 3.500-5.700 7.750-5.700zM9 9.750c1.300-.350 2.700-.350 4 0M16 11.750h.010',
  ),
  remove: removeOutline,
  salary: lines(
    'M5 6.500h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2zM12 9.500a2.500 2.500 0 0 1 0 5 2.500 2.500 0 0 1 0-5zM6.500 12h.010M17.500 12h.010',
  ),
  search: searchOutline,
  see: eyeOutline,
  share: shareOutline,
  support: headsetOutline,
  swap: swapHorizontalOutline,
  trash: trashOutline,
  update: refreshOutline,
  upload: lines('M12 15V4.500M8 8.500l4-4 4 4M4 15v3a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-3'),
  'user-blocked': lines(
    'M10.500 11.250a3.750 3.750 0 1 1 0-7.500 3.750 3.750 0 0 1 0 7.500zM11.500 14.250H10.250c-3.750 0-6.500 2.200-6.750 6h8',
    '<circle cx="17.250" cy="17.250" r="3.750"/><path d="m14.600 14.600 5.300 5.300"/>',
  ),
  verify: shieldCheckmarkOutline,
  warning: warningOutline,
  'write-message': lines(
    'M20.500 11v-.500a6 6 0 0 0-6-6h-5a6 6 0 0 0-6 6v1.250a6 6 0 0 0 3 5.200v3.300l3.500-2.500M19.100 13.900a1.450 1.450 0 0 1 2.050 2.050L16.500 20.600l-2.750.700.700-2.750z',
  ),
};
