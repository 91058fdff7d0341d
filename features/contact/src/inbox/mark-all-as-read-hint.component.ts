import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitIcon } from '@tx-q7700/kit';
import { FeatureHintComponent } from './feature-hint.component';

/** Explains how to mark all documents as read. */
@Component({
  selector: 'contact-mark-all-as-read-hint',
  imports: [FeatureHintComponent, KitIcon, TranslatePipe],
  // The texts already have spaces around the icon, so the template must not add any.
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
