/*
 * Draws one profile as a card: a heading that links to the details, rows for risk and
 * sustainability, the bound products, and the profile's actions. The content is derived from the
 * profile input. The only state of its own is the pointer position, which pointer events on the
 * product names set and clear, and which decides whether the tooltip is shown.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { type ProductBindingSummary, ProfilingIcon, type ProfileSummary } from '../../contract';
import { FlagComponent } from '../../display/flag.component';
import { IconComponent } from '../../display/icon.component';
import { UserActionsComponent } from '../../display/user-actions.component';

/** A summary of a profile. A click on its name opens the details. */
@Component({
  selector: 'tmq-oip-profile-card',
  imports: [FlagComponent, IconComponent, KitCard, KitIcon, KitItem, RouterLink, TranslatePipe, UserActionsComponent],
  template: `
    @let profile = this.profile();
    <kit-card>
      <kit-item disclosure="arrow-more" [routerLink]="['/details', profile.investmentProfileId]">
        <h2 class="kit-bold">{{ profile.name || ('investmentProfileDetails.title' | translate) }}</h2>
        @if (profile.flag; as flag) {
          <tmq-oip-flag slot="end" [flag]="flag" [marginBottom]="false" />
        }
      </kit-item>
      @for (row of rows(); track $index) {
        <kit-item>
          <tmq-oip-icon slot="start" [icon]="row.icon" />
          <h3>{{ row.label.title }}</h3>
          @if (row.label.subTitle) {
            <p>{{ row.label.subTitle }}</p>
          }
        </kit-item>
      }
      @if (bindings().length > 0) {
        <kit-item>
          <kit-icon slot="start" name="attach" size="sm" />
          <h3>{{ 'investmentProfiles.products' | translate }}</h3>
          <p
            class="bindings"
            (pointerenter)="follow($event)"
            (pointermove)="follow($event)"
            (pointerleave)="pointer.set(undefined)"
          >
            {{ names() }}
            @if (pointer(); as pointer) {
              <span class="tooltip" aria-hidden="true" [style.left.px]="pointer.left" [style.translate]="pointer.shift">
                @for (binding of bindings(); track $index) {
                  <span>{{ describe(binding) }}</span>
                }
              </span>
            }
          </p>
        </kit-item>
      }
      @if (profile.userActions?.length) {
        <div class="actions">
          <tmq-oip-user-actions modalContext="overview" [actions]="profile.userActions" />
        </div>
      }
    </kit-card>
  `,
  styles: `
    .actions {
      padding: var(--kit-space-xs) var(--kit-inset) var(--kit-inset);
    }
    .bindings {
      position: relative;
    }
    .tooltip {
      position: absolute;
      bottom: 100%;
      z-index: 4;
      display: grid;
      width: max-content;
      max-width: 100%;
      padding: 8px 12px;
      border-radius: 12px;
      background: var(--kit-dark);
      color: var(--kit-white);
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileCardComponent {
  readonly profile = input.required<ProfileSummary>();

  protected readonly rows = computed(() => {
    const { risk, esg } = this.profile();
    // Risk comes before sustainability. A missing part spreads an empty array, so it gives no row
    // and its label is never read.
    return [
      ...(risk ? [{ icon: ProfilingIcon.Investment, label: risk.label }] : []),
      ...(esg ? [{ icon: ProfilingIcon.Sustainability, label: esg.label }] : []),
    ];
  });
  /**
   * Falls back to an empty list, for which the template leaves out the whole products row.
   */
  protected readonly bindings = computed(() => this.profile().bindings?.bindings ?? []);
  /**
   * Holds the names alone, such as "Savings, Pension". The numbers appear in the tooltip.
   */
  protected readonly names = computed(() =>
    this.bindings()
      .map(({ name }) => name)
      .join(', '),
  );
  /**
   * Undefined means that there is no tooltip. The left value is in pixels from the start of the
   * text, the shift a percentage of the tooltip's own width.
   */
  protected readonly pointer = signal<{ left: number; shift: string } | undefined>(undefined);

  /**
   * Drops a missing part before joining, so a product without a number gives "Savings" with no
   * trailing blank.
   */
  protected readonly describe = ({ name, number }: ProductBindingSummary) => [name, number].filter(Boolean).join(' ');

  /** Moves the tooltip with the pointer. It never leaves the width of the text. */
  protected follow({ clientX, currentTarget }: PointerEvent): void {
    // currentTarget is the paragraph that has the listener. Its left edge turns the viewport
    // coordinate into one within the text, against which the tooltip is positioned.
    const { left: start, width } = (currentTarget as Element).getBoundingClientRect();
    // Keeps the position between 0 and the width. For a text that starts at 100 and is 200 wide, a
    // clientX of 350 gives 250, which becomes 200.
    const left = Math.min(Math.max(clientX - start, 0), width);
    // Moves the tooltip back by the pointer's share of the text. At 50 of 200 the shift is -25%;
    // at the right edge it is -100%, so the tooltip ends there instead of sticking out. A width of
    // 0 would mean dividing by zero, so the shift is then 0%.
    this.pointer.set({ left, shift: `${width ? (-100 * left) / width : 0}%` });
  }
}
