export { AdvisorIllnessGraphsComponent } from './advisor-illness-graphs.component';
export { CriticalIllnessGraphComponent } from './critical-illness-graph.component';
export { DebtCoverageGraphComponent } from './debt-coverage-graph.component';
export { GraphOffsetConstants } from './graph-configuration';
export { LossOfWageEarningCapacityGraphComponent } from './loss-of-wage-earning-capacity-graph.component';
export { NoIncomeComponent } from './no-income.component';
export { YearlyIncomeGraphComponent } from './yearly-income-graph.component';
