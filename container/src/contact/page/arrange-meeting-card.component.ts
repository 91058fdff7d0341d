import { ChangeDetectionStrategy, Component } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { Subject, throttleTime } from 'rxjs';

/** Offers a meeting with the adviser, wherever the customer likes. */
@Component({
  selector: 'tmq-arrange-meeting-card',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <hr class="kit-divider" />
    <kit-section-header
      [title]="'contact.arrangeMeeting.header' | translate"
      [subtitle]="'contact.arrangeMeeting.body' | translate"
    />
    <kit-card>
      <kit-item selectable disclosure="arrow-more" (click)="presses.next()">
        <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="calendar" /></kit-avatar>
        <b>{{ 'contact.arrangeMeeting.card.title' | translate }}</b>
        <p>{{ 'contact.arrangeMeeting.card.subTitle' | translate }}</p>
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
export class ArrangeMeetingCardComponent {
  protected readonly presses = new Subject<void>();
  /** A second press opens no second modal. */
  readonly arrangeMeetingCardClick = outputFromObservable(this.presses.pipe(throttleTime(500)));
}
