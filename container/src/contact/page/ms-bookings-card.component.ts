import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';

/** Offers a meeting by the outside booking service. */
@Component({
  selector: 'tmq-ms-bookings-card',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <hr class="kit-divider" />
    <kit-section-header
      [title]="'contact.bookMeeting.header' | translate"
      [subtitle]="'contact.bookMeeting.body' | translate"
    />
    <kit-card>
      <kit-item selectable disclosure="arrow-more" (click)="msBookingsCardClick.emit()">
        <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="calendar" /></kit-avatar>
        <b>{{ 'contact.bookMeeting.card.title' | translate }}</b>
        <p>{{ 'contact.bookMeeting.card.subTitle' | translate }}</p>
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
export class MSBookingsCardComponent {
  readonly msBookingsCardClick = output();
}
