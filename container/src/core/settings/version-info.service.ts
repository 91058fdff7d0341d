import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ENVIRONMENT } from '../app-state/contract';

/** Whether the line with the version and the build is shown. */
@Injectable({ providedIn: 'root' })
export class VersionInfoService {
  private readonly environment = inject(ENVIRONMENT);
  private readonly visible = new BehaviorSubject(this.environment.showVersionInfo);

  readonly showVersionInfo$ = this.visible.asObservable();
  /** Whether the build number is a link to the build. */
  readonly showVersionInfoBuildUrl = this.environment.showVersionInfoBuildUrl;

  toggleVersionInfo(): void {
    this.visible.next(!this.visible.value);
  }
}
