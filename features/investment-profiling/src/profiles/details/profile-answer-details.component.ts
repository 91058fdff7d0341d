/*
 * Displays a profile in a card, and up to two related profiles in expandables below it. One
 * template, `layout`, draws all three, so a change to it affects each of them. The active profile
 * starts closed, the recommended one starts open. The card appears only if the main profile, its
 * type and a title are all present; otherwise the other two stay hidden as well.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitExpandable, KitItem } from '@tx-q7700/kit';
import { type AnswerProfile, ProfilingIcon } from '../../contract';
import { DetailsCardComponent } from '../../display/details-card.component';
import { FlagComponent } from '../../display/flag.component';
import { IconComponent } from '../../display/icon.component';
import { ItemComponent } from '../../display/item.component';
import { UserActionsComponent } from '../../display/user-actions.component';

/** The profile that results from the customer's answers. Can also show the active and the recommended profile. */
@Component({
  selector: 'tmq-oip-profile-answer-details',
  imports: [
    DetailsCardComponent,
    FlagComponent,
    IconComponent,
    ItemComponent,
    KitExpandable,
    KitItem,
    NgTemplateOutlet,
    TranslatePipe,
    UserActionsComponent,
  ],
  template: `
    <ng-template #layout let-profile>
      <kit-item>
        <tmq-oip-icon slot="start" [icon]="icon()" />
        <h3 class="kit-bold">{{ profile.title }}</h3>
        @if (profile.subtitle) {
          <p>{{ profile.subtitle }}</p>
        }
        @if (profile.flags?.length || profile.userActionButton) {
          <div slot="end" class="end">
            @for (flag of profile.flags; track $index) {
              <tmq-oip-flag [flag]="flag" [marginBottom]="false" />
            }
            @if (profile.userActionButton) {
              <tmq-oip-user-actions modalContext="details" [actions]="[profile.userActionButton]" />
            }
          </div>
        }
      </kit-item>
      @if (profile.description) {
        <p class="description">{{ profile.description }}</p>
      }
      @if (profile.details?.length) {
        <div class="details">
          @for (item of profile.details; track $index) {
            <tmq-oip-item [title]="item.label.title" [subtitle]="item.label.subTitle" [value]="item.value.title" />
          }
        </div>
      }
    </ng-template>

    @if (profile() && profileType() && title()) {
      <tmq-oip-details-card [title]="title()" [marginTop]="marginTop()" [header]="header()">
        <ng-container [ngTemplateOutlet]="layout" [ngTemplateOutletContext]="{ $implicit: profile() }" />
        @if (activeProfile(); as active) {
          <kit-expandable [title]="'investmentProfileDetails.activeRiskProfile' | translate">
            <ng-container [ngTemplateOutlet]="layout" [ngTemplateOutletContext]="{ $implicit: active }" />
          </kit-expandable>
        }
        @if (recommendedProfile(); as recommended) {
          <kit-expandable expanded [title]="'investmentProfileDetails.recommendedRiskProfile' | translate">
            <ng-container [ngTemplateOutlet]="layout" [ngTemplateOutletContext]="{ $implicit: recommended }" />
          </kit-expandable>
        }
      </tmq-oip-details-card>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .end {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      align-items: center;
      gap: var(--kit-space-xs);
    }
    .description {
      padding: 0 var(--kit-inset) var(--kit-space-xs);
    }
    .description:last-child {
      padding-bottom: var(--kit-inset);
    }
    .details {
      padding-block: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileAnswerDetailsComponent {
  /**
   * The parent has to bind this, but the value may be null or undefined, for instance while it is
   * loading. The component then shows nothing.
   */
  readonly profile = input.required<AnswerProfile | null | undefined>();
  /** Selects the icon: "investment", or any other value for sustainability. */
  readonly profileType = input.required<string>();
  /**
   * An empty text hides the whole card, because the template tests the title for truth.
   */
  readonly title = input.required<string>();
  /**
   * Shown after the active profile. It gets the same icon as the main profile, since `icon`
   * depends on `profileType` alone.
   */
  readonly recommendedProfile = input<AnswerProfile | null>();
  /**
   * Null or undefined leaves out its expandable and has no effect on the rest of the card.
   */
  readonly activeProfile = input<AnswerProfile | null>();
  /**
   * Can also be written as a plain attribute: `marginTop` without a value gives true, and the text
   * "false" gives false.
   */
  readonly marginTop = input(true, { transform: booleanAttribute });
  /**
   * Handed on to the card unchanged. It is a separate input: the `header` of `profile` itself is
   * not read here.
   */
  readonly header = input<AnswerProfile['header']>();

  /**
   * The comparison is exact and case-sensitive, so 'Investment' with a capital letter would give
   * the sustainability icon.
   */
  protected readonly icon = computed(() =>
    this.profileType() === 'investment' ? ProfilingIcon.Investment : ProfilingIcon.Sustainability,
  );
}
