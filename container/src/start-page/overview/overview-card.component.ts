import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output, type TemplateRef } from '@angular/core';
import { KitCard, KitFailed, KitItem, KitLoadingOverlay } from '@tx-q7700/kit';

export interface OverviewCardData {
  readonly title?: string;
  readonly subTitle?: string;
  readonly showDisclosure?: boolean;
  readonly hasHeader?: boolean;
  readonly hasContent?: boolean;
  readonly hasFooter?: boolean;
  /** The card has padding unless this is false. */
  readonly hasPadding?: boolean;
  readonly showLoadingBackdrop?: boolean;
  readonly errorTitle?: string;
  readonly emptyMessage?: string;
}
type CardTemplate = TemplateRef<{ $implicit: OverviewCardData }>;

/** The frame of every card on the start page. The card passes its texts, and the templates of its parts. */
@Component({
  selector: 'tmq-overview-card',
  imports: [KitCard, KitFailed, KitItem, KitLoadingOverlay, NgTemplateOutlet],
  templateUrl: './overview-card.component.html',
  styleUrl: './overview-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewCardComponent {
  readonly data = input.required<OverviewCardData>();
  readonly isLoading = input(false);
  readonly isError = input(false);
  readonly isEmpty = input(false);
  /** False for a card that opens nothing. */
  readonly pressable = input(true);
  readonly headerTemplate = input<CardTemplate>();
  readonly contentTemplate = input<CardTemplate>();
  readonly footerTemplate = input<CardTemplate>();
  readonly errorTemplate = input<CardTemplate>();
  readonly emptyTemplate = input<CardTemplate>();
  readonly cardClick = output<Event>();
  readonly retry = output();
}
