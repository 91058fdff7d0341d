export { AdvisorComponent } from './adviser/advisor.component';
export { AdvisorService } from './adviser/advisor.service';
export { FeatureHintComponent } from './feature-hints/feature-hint.component';
