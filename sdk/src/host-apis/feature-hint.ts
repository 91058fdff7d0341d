import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface FeatureHintStatus {
  readonly shown: boolean;
}

/** Whether the inbox has shown its hint about marking all documents as read. */
export interface FeatureHintApi {
  pushFeatureHintStatus(status: FeatureHintStatus): void;
  /** Emits the current status at once, and then each change. */
  getHintStatus(): Observable<FeatureHintStatus>;
}

export const FEATURE_HINT_API = new ApiIdentifier<FeatureHintApi>('feature-hint');
