export { KitBalance } from './balance';
export { KitExpandableSection, KitSectionItem } from './expandable-section';
export { type KeyValueItem, KitKeyValue, KitKeyValues } from './key-values';
export { KitRatio } from './ratio';
