/*
 * Picks the mock module that answers a request of the flow. There are two tables: one by module
 * id, and one by the name of the control whose answer is saved. The second has priority, and an id
 * that neither resolves ends in an error.
 */
import type { FlowModule, SavedAnswer } from '../contract/flow';
import { ids } from './ids';
import { chapterModule } from './modules/chapter';
import { esgModule, esgStandaloneModule } from './modules/esg';
import { introModule } from './modules/intro';
import { planModule } from './modules/plan';
import { receiptModule } from './modules/receipt';
import { riskModule } from './modules/risk';
import { taxModule } from './modules/tax';
import { wealthModule } from './modules/wealth';

const modules: Readonly<Record<string, FlowModule>> = {
  [ids.flowModuleIntroId]: introModule,
  [ids.flowModulePlanId]: planModule,
  [ids.flowModuleWealthId]: wealthModule,
  [ids.flowModuleRiskId]: riskModule,
  [ids.flowModuleEsgId]: esgModule,
  [ids.flowModuleChapterId]: chapterModule,
  [ids.flowModuleReceipt]: receiptModule,
  [ids.flowModuleEsgStandalone]: esgStandaloneModule,
  [ids.flowModuleTax]: taxModule,
};
const modulesByAnswer = new Map([
  ['taxAnswer', taxModule],
  ['purposeAnswer', chapterModule],
]);

/** Returns the module for a request. If the request saves answers, the first one may select another module. */
export function selectFlowModuleMock(flowModuleId: string, body?: { answers?: readonly SavedAnswer[] }): FlowModule {
  // No body, no answers and an empty list all leave `first` undefined, so the id decides.
  const [first] = body?.answers ?? [];
  // A saved 'taxAnswer' gives `taxModule` whatever the id is. `Object.hasOwn` keeps inherited
  // names such as 'toString' from passing as modules.
  const module =
    (first && modulesByAnswer.get(first.controlName)) ??
    (Object.hasOwn(modules, flowModuleId) ? modules[flowModuleId] : undefined);
  if (!module) throw new Error('Flow module mock not available');
  return module;
}
