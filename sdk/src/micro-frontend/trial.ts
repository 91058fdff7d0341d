import { inject, Injectable } from '@angular/core';
import { MicroFrontendApiRegistrationStrategy } from './api-strategies';

/** For the trial applications of the first days alone; goes with them. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendApis {
  readonly registered = inject(MicroFrontendApiRegistrationStrategy).registeredApis;
}

export { internalizeApi } from '../apis/zones';
