import type { Background } from '../core/contract';
import { insuranceCommands } from './commands/background';
import { insuranceCore } from './core/background';
import { insuranceDetails } from './details/background';
import { insuranceOverview } from './overview/background';

export const insurance: readonly Background[] = [insuranceCore, insuranceCommands, insuranceOverview, insuranceDetails];
