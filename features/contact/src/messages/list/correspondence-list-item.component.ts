/*
 * Takes one inbox item from its parent and derives from the item's type whether the row stands for
 * a correspondence. The template uses the result to tell the two kinds of row apart: a
 * correspondence contains a link, a document does not. Clicks are passed on to the parent as an
 * output.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RelativeDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBadge, KitIcon, KitItem } from '@tx-q7700/kit';
import { AdvisorAvatarComponent } from '../../shared/advisor-avatar.component';
import { type InboxItem, InboxItemTypes } from '../../shared/contract';
import { StripHtmlPipe } from '../../shared/strip-html.pipe';

/** A row of the message list. For a correspondence it is a link to its page. */
@Component({
  selector: 'contact-correspondence-list-item',
  imports: [
    AdvisorAvatarComponent,
    KitAvatar,
    KitBadge,
    KitIcon,
    KitItem,
    NgTemplateOutlet,
    RelativeDatePipe,
    RouterLink,
    StripHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './correspondence-list-item.component.html',
  styles: `
    a {
      display: block;
      color: inherit;
      text-decoration: none;
    }
    a:focus-visible {
      outline-offset: -4px;
      border-radius: 18px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CorrespondenceListItemComponent {
  /**
   * Reading a required input before the parent has bound it throws, so it is read inside the
   * computed signal and not during construction.
   */
  readonly item = input.required<InboxItem>();
  /**
   * Carries the whole item, so the parent needs no lookup by id.
   */
  readonly itemClick = output<InboxItem>();

  protected readonly isCorrespondence = computed(() => this.item().type === InboxItemTypes.Correspondence);
}
