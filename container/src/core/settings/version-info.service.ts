import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ENVIRONMENT } from '../app-state/contract';

/** Whether the line that tells which build this is shows. */
@Injectable({ providedIn: 'root' })
export class VersionInfoService {
  private readonly environment = inject(ENVIRONMENT);
  private readonly visible = new BehaviorSubject(this.environment.showVersionInfo);

  readonly showVersionInfo$ = this.visible.asObservable();
  /** Whether the build number leads to the build. */
  readonly showVersionInfoBuildUrl = this.environment.showVersionInfoBuildUrl;

  toggleVersionInfo(): void {
    this.visible.next(!this.visible.value);
  }
}
