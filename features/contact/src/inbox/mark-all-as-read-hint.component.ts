import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitIcon } from '@tx-q7700/kit';
import { FeatureHintComponent } from './feature-hint.component';

/** Tells where all documents can be marked as read at once. */
@Component({
  selector: 'contact-mark-all-as-read-hint',
  imports: [FeatureHintComponent, KitIcon, TranslatePipe],
  // The blanks around the icon belong to the texts.
  template: `
    <contact-feature-hint [title]="'inbox.documents.feature-hint.title' | translate"
      >{{ 'inbox.documents.feature-hint.text' | translate }}<kit-icon name="more" />{{
        'inbox.documents.feature-hint.text-next' | translate
      }}</contact-feature-hint
    >
  `,
  styles: `
    kit-icon {
      vertical-align: middle;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarkAllAsReadHintComponent {}
