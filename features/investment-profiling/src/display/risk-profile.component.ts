/*
 * Shows a card for each risk profile, taken either from a form with several profiles or from a
 * single profile. Both sources end up in one list, so the template handles only one shape. Within
 * a card, a list of flags takes precedence over the single flag, and even an empty list hides the
 * latter. An effect watches the same two inputs and reports to telemetry when neither provides a
 * profile.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import type { RiskProfile, RiskProfilesForm } from '../contract';
import { FlagComponent } from './flag.component';
import { namedError } from './named-error';
import { RiskProfileWeightRangeComponent } from './risk-profile-weight-range.component';

/** Shows the recommended risk profiles, or the one that results from the answers. */
@Component({
  selector: 'tmq-oip-risk-profile',
  imports: [FlagComponent, KitCard, RiskProfileWeightRangeComponent],
  template: `
    @for (profile of profiles(); track $index) {
      <kit-card hasPadding>
        <div class="head">
          @if (showProfilePosition() !== false) {
            <tmq-oip-risk-profile-weight-range [riskProfileWeight]="profile.profilePosition" />
          }
          @let flags = profile.flags ?? (profile.flag ? [profile.flag] : []);
          @if (flags.length) {
            <div class="flags">
              @for (flag of flags; track $index) {
                <tmq-oip-flag [flag]="flag" [marginBottom]="false" />
              }
            </div>
          }
          <h2 class="kit-text-lg">{{ profile.title }}</h2>
          @if (profile.subtitle) {
            <p class="kit-light kit-muted">{{ profile.subtitle }}</p>
          }
        </div>
        @if (profile.description) {
          <p class="description kit-pre-line">{{ profile.description }}</p>
        }
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
    .head {
      display: grid;
      gap: var(--kit-space-xs);
      text-align: center;
    }
    tmq-oip-risk-profile-weight-range {
      margin-bottom: var(--kit-space-xs);
    }
    .flags {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-xs);
    }
    .description {
      margin-top: var(--kit-space-xs);
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskProfileComponent {
  readonly riskProfilesForm = input<RiskProfilesForm | null>();
  /**
   * Used only if the form has no list of profiles.
   */
  readonly riskProfile = input<RiskProfile | null>();
  /** The position is shown unless this is false. */
  readonly showProfilePosition = input<boolean | null | undefined>(true);

  /**
   * The list from the form wins. If it holds two profiles, two cards appear and the single profile
   * is ignored.
   */
  protected readonly profiles = computed((): readonly RiskProfile[] => {
    const profile = this.riskProfile();
    // The fallback applies to null and undefined only. An empty list from the form is kept, so no
    // card appears even if a single profile is set.
    return this.riskProfilesForm()?.riskProfiles ?? (profile ? [profile] : []);
  });

  /**
   * Both inject and effect need an injection context, which the constructor provides.
   */
  constructor() {
    const telemetry = inject(TelemetryService);
    // Runs after the inputs have been set and again when a signal that it read changes. An input
    // that switches to a missing profile later is therefore reported too.
    effect(() => {
      // An empty list is truthy, so it counts as present and isn't reported, although it shows no
      // cards.
      if (this.riskProfilesForm()?.riskProfiles || this.riskProfile()) return;
      const message = 'Objects riskProfilesForm & riskProfile is null or undefined in risk-profile.component';
      telemetry.trackError(namedError('Risk profile missing', message));
    });
  }
}
