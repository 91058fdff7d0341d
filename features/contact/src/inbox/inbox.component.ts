import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPage } from '@tx-q7700/kit';

/** The customer's documents and messages. */
@Component({
  selector: 'contact-inbox',
  imports: [KitPage, TranslatePipe],
  template: `<kit-page [title]="'inbox.title' | translate" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxComponent {}
