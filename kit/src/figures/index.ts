export { KitBalance } from './balance';
export { KitExpandableSection, KitSectionItem } from './expandable-section';
export { KitGauge } from './gauge';
export { type KeyValueItem, KitKeyValue, KitKeyValues } from './key-values';
export { KitMeter } from './meter';
export { KitRatio } from './ratio';
export { KitSwing } from './swing';
