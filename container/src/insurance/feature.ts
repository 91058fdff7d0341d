import type { Feature } from '../core/contract';
import { insuranceCommands } from './commands/feature';
import { insuranceCore } from './core/feature';
import { insuranceDetails } from './details/feature';
import { insuranceOverview } from './overview/feature';

export const insurance: readonly Feature[] = [insuranceCore, insuranceCommands, insuranceOverview, insuranceDetails];
