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
import type { CustomIcon } from '@tx-q7700/kit';

/** A drawing of our own: lines on a grid of 24. */
const lines = (path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round"><path d="${path}"/></svg>`;

/** As lists of transactions and of spending draw them: a category has one picture everywhere. */
const shared = {
  car: lines(
    'M3.5 12.5h17v3.75a1.75 1.75 0 0 1-1.75 1.75H5.25a1.75 1.75 0 0 1-1.75-1.75zM5 12.5l1.5-5A2 2 0 0 1 8.4 6h7.2a2 2 0 0 1 1.9 1.5l1.5 5M6.5 18v2M17.5 18v2M7 15.25h.01M17 15.25h.01',
  ),
  clothes: lines(
    'M9 4 3.5 6.75 5 11.25l2.75-.75V18.5A1.5 1.5 0 0 0 9.25 20h5.5a1.5 1.5 0 0 0 1.5-1.5v-8l2.75.75 1.5-4.5L15 4a3 3 0 0 1-6 0z',
  ),
  dining: lines('M4.5 4.5h12V12a5 5 0 0 1-5 5h-2a5 5 0 0 1-5-5zM16.5 6.5H18a2.75 2.75 0 0 1 0 5.5h-1.5M5.5 20.25h10'),
  energy: lines('M13.25 3.5 5.5 13.5H12l-1.25 7L18.5 10.5H12z'),
  expense: lines('M12 19.500v-15M6 10.500l6-6 6 6'),
  fees: lines('M5.5 3.5h13v17l-2.2-1.6-2.1 1.6-2.2-1.6-2.1 1.6-2.2-1.6-2.2 1.6zM9 8h6M9 12h6'),
  gift: lines(
    'M5 11.5h14V18a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2zM3.5 8h17v3.5h-17zM12 8v12M12 8C11 4.5 7 3 7 5.75 7 7.25 8.5 8 12 8zM12 8c1-3.5 5-5 5-2.25C17 7.25 15.5 8 12 8z',
  ),
  groceries: lines(
    'M3.5 9.5h17l-1.6 8.6a2.3 2.3 0 0 1-2.3 1.9H7.4a2.3 2.3 0 0 1-2.3-1.9zM7.5 9.5l3-5.5M16.5 9.5l-3-5.5M9.5 13.25v3M14.5 13.25v3',
  ),
  health: lines(
    'M12 20S3.5 15.5 3.5 9.4A4.6 4.6 0 0 1 12 7a4.6 4.6 0 0 1 8.5 2.4C20.5 15.5 12 20 12 20zM12 10v4.5M9.75 12.25h4.5',
  ),
  home: lines(
    'M3.5 10 12 3.25 20.5 10v8.25a2.25 2.25 0 0 1-2.25 2.25H5.75a2.25 2.25 0 0 1-2.25-2.25zM9.25 20.5v-6h5.5v6',
  ),
  income: lines('M12 4.500v15M6 13.500l6 6 6-6'),
  insurance: lines('M3.5 12.5a8.5 8.5 0 0 1 17 0zM12 4V3M12 12.5v5.75a2.25 2.25 0 0 0 4.5 0'),
  leisure: lines(
    'M3.5 8.5a2 2 0 0 1 2-2h13a2 2 0 0 1 2 2V10a2 2 0 0 0 0 4v1.5a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2V14a2 2 0 0 0 0-4zM14.5 9.5V11M14.5 13v1.5',
  ),
  phone: lines(
    'M9 3h6a2.5 2.5 0 0 1 2.5 2.5v13A2.5 2.5 0 0 1 15 21H9a2.5 2.5 0 0 1-2.5-2.5v-13A2.5 2.5 0 0 1 9 3zM10.75 17.75h2.5',
  ),
  salary: lines(
    'M5 6.5h14a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2zM12 9.5a2.5 2.5 0 0 1 0 5 2.5 2.5 0 0 1 0-5zM6.5 12h.01M17.5 12h.01',
  ),
  savings: lines(
    'M12 20.25V11M12 15c0-4.25-2.75-7-7.75-7C4.25 12.25 7 15 12 15zM12 11c0-4.25 2.75-7 7.75-7C19.75 8.25 17 11 12 11zM8 20.25h8',
  ),
  travel: lines(
    'M6 7.5h12a2 2 0 0 1 2 2V18a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V9.5a2 2 0 0 1 2-2zM9 7.5v-2A1.5 1.5 0 0 1 10.5 4h3A1.5 1.5 0 0 1 15 5.5v2M8.25 11v5.5M15.75 11v5.5',
  ),
};

const card =
  'M5.500 5.500h13A2.500 2.500 0 0 1 21 8v8a2.500 2.500 0 0 1-2.500 2.500h-13A2.500 2.500 0 0 1 3 16V8a2.500 2.500 0 0 1 2.500-2.500z';

const drawings: Readonly<Record<string, string>> = {
  apple: nutritionOutline,
  banknotes: shared.salary,
  basket: shared.groceries,
  bicycle: bicycleOutline,
  bs: businessOutline,
  car: shared.car,
  card: cardOutline,
  // The national card, the international one, and both in one.
  'card-dk': lines(`${card}M3 12h18M9 5.500v13`),
  'card-md': lines(
    `${card}M10.500 9.500a2.500 2.500 0 1 1 0 5 2.500 2.500 0 0 1 0-5zM13.500 9.500a2.500 2.500 0 1 1 0 5`,
  ),
  'card-vd': lines(`${card}M8.500 9.500 12 14.500l3.500-5`),
  'card-vdk': lines(`${card}M3 9h18M9.500 11.500l2.500 4 2.500-4`),
  'checkmark-buttons': checkmarkCircleOutline,
  cheese: lines(
    'M3.500 11.500 15 5c3.200.500 5.500 3 5.500 6.500v7h-17zM3.500 11.500h17M8 15.250h.010M13 14.500h.010M16.500 16h.010',
  ),
  coffee: shared.dining,
  coinstack: lines(
    'M12 4.250c4 0 7.250 1.200 7.250 2.750S16 9.750 12 9.750 4.750 8.550 4.750 7 8 4.250 12 4.250zM4.750 7v5c0 1.550 3.250 2.750 7.250 2.750s7.250-1.200 7.250-2.750V7M4.750 12v5c0 1.550 3.250 2.750 7.250 2.750s7.250-1.200 7.250-2.750v-5',
  ),
  crossedeye: eyeOffOutline,
  dices: diceOutline,
  expense: shared.expense,
  fastfood: fastFoodOutline,
  fees: shared.fees,
  flower: flowerOutline,
  fonds: barChartOutline,
  gift: shared.gift,
  glasses: glassesOutline,
  grocerycart: shared.groceries,
  head: lines('M9.500 20.500v-3.250H8a2 2 0 0 1-2-2v-2.500H4.250L6 9.250a6.750 6.750 0 1 1 11.250 5.500v5.750'),
  heartrhythm: shared.health,
  home: shared.home,
  income: shared.income,
  kite: shared.leisure,
  longpress: lines(
    'M10 12.500V7.250a1.500 1.500 0 0 1 3 0v4.250l4.250 1a2 2 0 0 1 1.500 2.300L18 20.500h-6.500l-4-5a1.450 1.450 0 0 1 2.200-1.800M7.250 9a4.500 4.500 0 1 1 8.500 0',
  ),
  media: shared.phone,
  mirror: lines(
    'M12 3.500c3 0 5 2.500 5 5.750S15 15 12 15s-5-2.500-5-5.750S9 3.500 12 3.500zM12 15v5.500M8.500 20.500h7M10 9.500l2.500-2.500',
  ),
  mobilepay: phonePortraitOutline,
  move: moveOutline,
  pacman: lines('M18.250 6.250a8.500 8.500 0 1 0 0 11.500L12 12zM12 7.250h.010M20.500 12h.010'),
  paper: newspaperOutline,
  pawprint: pawOutline,
  payment: walletOutline,
  pdf: documentTextOutline,
  piggybank: shared.savings,
  play: playOutline,
  powercord: shared.energy,
  questionmark: helpOutline,
  redcross: shared.health,
  reserved: lockClosedOutline,
  rotate: refreshOutline,
  salary: shared.salary,
  split: lines('M12 20v-7M12 13 6 7V4M12 13l6-6V4M3.500 6.500 6 4l2.500 2.500M15.500 6.500 18 4l2.500 2.500'),
  sunshine: sunnyOutline,
  'swipe-right': lines('M4 7v10M8 12h12M14.500 6.500 20 12l-5.500 5.500'),
  tax: lines(
    'M3.500 9.500 12 4.500l8.500 5v1h-17zM5.500 13v4.500M10 13v4.500M14 13v4.500M18.500 13v4.500M3.500 20.250h17',
  ),
  tennisball: tennisballOutline,
  tent: shared.travel,
  ticket: shared.leisure,
  tshirt: shared.clothes,
  umbrella: shared.insurance,
  upcoming: calendarOutline,
  wifi: wifiOutline,
  // A plan in parts.
  budgetplan: lines('M10.500 5.500A7.500 7.500 0 1 0 18.500 13.500H10.500zM14 3.500a7 7 0 0 1 6.500 6.500H14z'),
};

/** The pictures of categories and budgets, for `customName` of `kit-icon`. */
export const customIconSettings: readonly CustomIcon[] = Object.entries(drawings).map(([name, svg]) => ({ name, svg }));
