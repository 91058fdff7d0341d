import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Empty: all screens of this application are modals, which other applications open by its API. */
@Component({ selector: 'app-account', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AccountAppComponent {}
