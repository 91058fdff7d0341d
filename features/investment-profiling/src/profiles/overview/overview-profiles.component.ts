/*
 * Lays out the profile cards in two groups, prioritized before general, each in the order of its
 * list. A divider appears only if both groups have cards. Below 768px there is one column, from
 * there on two, and a lone card spans both.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { InvestmentProfilesOverview } from '../../contract';
import { ProfileCardComponent } from './profile-card.component';

/** Shows the profiles for which the customer has to do something, then all others. */
@Component({
  selector: 'tmq-oip-overview-profiles',
  imports: [ProfileCardComponent],
  template: `
    @let prioritized = overview().prioritizedProfiles;
    @let general = overview().generalProfiles;
    @if (prioritized) {
      <div class="profiles">
        @for (profile of prioritized; track profile.investmentProfileId) {
          <tmq-oip-profile-card [profile]="profile" />
        }
      </div>
    }
    @if (prioritized?.length && general?.length) {
      <hr class="kit-divider" />
    }
    @if (general) {
      <div class="profiles">
        @for (profile of general; track profile.investmentProfileId) {
          <tmq-oip-profile-card [profile]="profile" />
        }
      </div>
    }
  `,
  styles: `
    :host,
    .profiles {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-m);
    }
    .profiles:empty {
      display: none;
    }
    @media (min-width: 768px) {
      .profiles {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
      /* A single card takes the whole width. */
      .profiles > :only-child {
        grid-column: 1 / -1;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewProfilesComponent {
  /**
   * Either list may be missing or empty. A missing one renders no group; an empty one leaves a
   * container that the styles hide, so that it adds no gap to the grid.
   */
  readonly overview = input.required<InvestmentProfilesOverview>();
}
