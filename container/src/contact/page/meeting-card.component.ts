import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';

/** Offers a meeting. */
@Component({
  selector: 'tmq-meeting-card',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <hr class="kit-divider" />
    <kit-section-header [title]="texts().header | translate" [subtitle]="texts().body | translate" />
    <kit-card>
      <kit-item selectable disclosure="arrow-more" (click)="selected.emit()">
        <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="calendar" /></kit-avatar>
        <b>{{ texts().title | translate }}</b>
        <p>{{ texts().subtitle | translate }}</p>
      </kit-item>
    </kit-card>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    hr {
      margin-bottom: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MeetingCardComponent {
  /** Keys. */
  readonly texts = input.required<Readonly<Record<'header' | 'body' | 'title' | 'subtitle', string>>>();
  readonly selected = output();
}
