/*
 * Collects drawings from three sources under one set of names: ready icons from Ionicons, the
 * kit's own category icons, and path data that `lineDrawing` turns into an icon. The kit's icons
 * are first indexed by name, so that the table can pick them by key. The table is then turned into
 * a list of name and SVG pairs, once, when the module is loaded. Other code refers to an icon by
 * its key, so after a key is renamed, entries that carry the old name no longer find their
 * drawing.
 */
import {
  barChartOutline,
  bicycleOutline,
  businessOutline,
  calendarOutline,
  cardOutline,
  checkmarkCircleOutline,
  diceOutline,
  documentTextOutline,
  eyeOffOutline,
  fastFoodOutline,
  flowerOutline,
  glassesOutline,
  helpOutline,
  lockClosedOutline,
  moveOutline,
  newspaperOutline,
  nutritionOutline,
  pawOutline,
  phonePortraitOutline,
  playOutline,
  refreshOutline,
  sunnyOutline,
  tennisballOutline,
  walletOutline,
  wifiOutline,
} from 'ionicons/icons';
import { categoryIcons, type CustomIcon, lineDrawing } from '@tx-q7700/kit';

/** The category icons of the whole app, by name. */
const category = Object.fromEntries(categoryIcons.map(({ name, svg }) => [name, svg]));

/**
 * The outline of a payment card: a rectangle from 3 to 21 across and 5.5 to 18.5 down, with
 * corners of radius 2.5. It ends with `z`, and each addition starts with an absolute `M`, so the
 * two can simply be joined. In `card-dk`, `M3 12h18` therefore runs exactly from edge to edge.
 */
const card =
  'M5.500 5.500h13A2.500 2.500 0 0 1 21 8v8a2.500 2.500 0 0 1-2.500 2.500h-13A2.500 2.500 0 0 1 3 16V8a2.500 2.500 0 0 1 2.500-2.500z';

/**
 * Several names may share a drawing, as `basket` and `grocerycart` do. The `!` after a kit icon
 * only satisfies the compiler: if the kit has no icon of that name, the value is undefined at
 * runtime. Check the kit's names before adding such an entry.
 */
const drawings: Readonly<Record<string, string>> = {
  apple: nutritionOutline,
  banknotes: category['salary']!,
  basket: category['groceries']!,
  bicycle: bicycleOutline,
  bs: businessOutline,
  car: category['car']!,
  card: cardOutline,
  // Payment cards: Danish, international, and combined.
  'card-dk': lineDrawing(`${card}M3 12h18M9 5.500v13`),
  'card-md': lineDrawing(
    `${card}M10.500 9.500a2.500 2.500 0 1 1 0 5 2.500 2.500 0 0 1 0-5zM13.500 9.500a2.500 2.500 0 1 1 0 5`,
  ),
  'card-vd': lineDrawing(`${card}M8.500 9.500 12 14.500l3.500-5`),
  'card-vdk': lineDrawing(`${card}M3 9h18M9.500 11.500l2.500 4 2.500-4`),
  'checkmark-buttons': checkmarkCircleOutline,
  cheese: lineDrawing(
    'M3.500 11.500 15 5c3.200.500 5.500 3 5.500 6.500v7h-17zM3.500 11.500h17M8 15.250h.010M13 14.500h.010M16.500 16h.010',
  ),
  coffee: category['dining']!,
  coinstack: lineDrawing(
    'M12 4.250c4 0 7.250 1.200 7.250 2.750S16 9.750 12 9.750 4.750 8.550 4.750 7 8 4.250 12 4.250zM4.750 7v5c0 1.550 3.250 2.750 7.250 2.750s7.250-1.200 7.250-2.750V7M4.750 12v5c0 1.550 3.250 2.750 7.250 2.750s7.250-1.200 7.250-2.750v-5',
  ),
  crossedeye: eyeOffOutline,
  dices: diceOutline,
  expense: category['expense']!,
  fastfood: fastFoodOutline,
  fees: category['fees']!,
  flower: flowerOutline,
  fonds: barChartOutline,
  gift: category['gift']!,
  glasses: glassesOutline,
  grocerycart: category['groceries']!,
  head: lineDrawing('M9.500 20.500v-3.250H8a2 2 0 0 1-2-2v-2.500H4.250L6 9.250a6.750 6.750 0 1 1 11.250 5.500v5.750'),
  heartrhythm: category['health']!,
  home: category['home']!,
  income: category['income']!,
  kite: category['leisure']!,
  longpress: lineDrawing(
    'M10 12.500V7.250a1.500 1.500 0 0 1 3 0v4.250l4.250 1a2 2 0 0 1 1.500 2.300L18 20.500h-6.500l-4-5a1.450 1.450 0 0 1 2.200-1.800M7.250 9a4.500 4.500 0 1 1 8.500 0',
  ),
  media: category['phone']!,
  mirror: lineDrawing(
    'M12 3.500c3 0 5 2.500 5 5.750S15 15 12 15s-5-2.500-5-5.750S9 3.500 12 3.500zM12 15v5.500M8.500 20.500h7M10 9.500l2.500-2.500',
  ),
  mobilepay: phonePortraitOutline,
  move: moveOutline,
  pacman: lineDrawing('M18.250 6.250a8.500 8.500 0 1 0 0 11.500L12 12zM12 7.250h.010M20.500 12h.010'),
  paper: newspaperOutline,
  pawprint: pawOutline,
  payment: walletOutline,
  pdf: documentTextOutline,
  piggybank: category['savings']!,
  play: playOutline,
  powercord: category['energy']!,
  questionmark: helpOutline,
  redcross: category['health']!,
  reserved: lockClosedOutline,
  rotate: refreshOutline,
  salary: category['salary']!,
  split: category['split']!,
  sunshine: sunnyOutline,
  'swipe-right': lineDrawing('M4 7v10M8 12h12M14.500 6.500 20 12l-5.500 5.500'),
  tax: category['tax']!,
  tennisball: tennisballOutline,
  tent: category['travel']!,
  ticket: category['leisure']!,
  tshirt: category['clothes']!,
  umbrella: category['insurance']!,
  upcoming: calendarOutline,
  wifi: wifiOutline,
  // A pie chart.
  budgetplan: lineDrawing('M10.500 5.500A7.500 7.500 0 1 0 18.500 13.500H10.500zM14 3.500a7 7 0 0 1 6.500 6.500H14z'),
};

/** The icons of categories and budgets, for `customName` of `kit-icon`. */
export const customIconSettings: readonly CustomIcon[] = Object.entries(drawings).map(([name, svg]) => ({ name, svg }));
