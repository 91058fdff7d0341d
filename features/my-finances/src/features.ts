import { add } from './add/feature';
import { adviser } from './adviser/feature';
import { base } from './base/feature';
import { cards } from './cards/feature';
import { charts } from './charts/feature';
import { editors } from './editors/feature';
import { graph } from './graph/feature';
import { layout } from './layout/feature';
import { overview } from './overview/feature';
import { settings } from './settings/feature';
import { sharing } from './sharing/feature';
import { shell } from './shell/feature';
import { store } from './store/feature';
import type { MyFinancesFeature } from './contract';

/** What each folder adds. */
export const features: readonly MyFinancesFeature[] = [
  add,
  adviser,
  base,
  cards,
  charts,
  editors,
  graph,
  layout,
  overview,
  settings,
  sharing,
  shell,
  store,
];
