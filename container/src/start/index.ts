export { FeatureHintComponent } from './feature-hints/feature-hint.component';
