import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Has nothing to show: all screens of this application are modals, which others open by its API. */
@Component({ selector: 'app-account', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AccountAppComponent {}
