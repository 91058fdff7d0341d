/*
 * Chooses the one campaign that the card on the overview shows, and carries out what the customer
 * does with it. Loading puts the campaign into a signal first and adds its background later, and
 * the card reads the result through vm$. A press follows the campaign's link or opens a modal with
 * details, whose button has a link of its own. Reports to the bank take the id from the same
 * signal, so they do nothing until a campaign is set.
 */
import { inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { LinkingService, PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, EMPTY, firstValueFrom, of } from 'rxjs';
import { Go } from '../../../core/contract';
import { openFromCardFailure } from '../../contract';
import { OverviewAdapter } from '../../overview/overview.adapter';
import type { OverviewCardData } from '../../overview/overview-card.component';
import {
  ActionTypeEnum,
  type Campaign,
  type CampaignAction,
  type CampaignBackground,
  ContextEnum,
  StateEnum,
  TypeEnum,
} from './campaign';
import { CampaignDetailComponent } from './campaign-detail.component';
import { CustomerCommunicationService } from './customer-communication.service';

interface CampaignCardVM {
  readonly data: OverviewCardData;
  readonly backgroundImageUrl?: string;
  readonly textColor?: string | null;
  readonly backgroundColor?: string | null;
  readonly campaign: Campaign;
}

/**
 * Campaigns in these states are passed over. One that was seen or clicked is still shown.
 */
const ENDED: readonly string[] = [StateEnum.DISMISSED, StateEnum.FINISHED];

@Injectable()
export class CampaignCardAdapter {
  private readonly communication = inject(CustomerCommunicationService);
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly overviewAdapter = inject(OverviewAdapter);
  private readonly presses = inject(PressService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  private readonly state = signal<CampaignCardVM | undefined>(undefined);
  /**
   * True from the press until the modal with the details is closed, so that a second press can't
   * open another one.
   */
  private isOpening = false;
  /** True until the card is shown, or it is known that there is none. */
  readonly isLoading = signal(true);
  /** Undefined for a customer without a campaign, and also if loading fails: the customer needn't know. */
  readonly vm$ = toObservable(this.state);

  /**
   * Can be called again to refresh the card. A failed request is caught in read, so isLoading
   * becomes false then too.
   */
  async load(): Promise<void> {
    await this.read();
    this.isLoading.set(false);
  }

  private async read(): Promise<void> {
    const campaigns = await firstValueFrom(this.communication.getCampaigns(ContextEnum.FORSIDE)).catch(() => undefined);
    // After a failure the card stays as it was, while an answer without a fitting campaign removes
    // it.
    if (campaigns === undefined) return;
    // The first match in the bank's order wins: of a dismissed card, an unseen CARD_DETAIL and a
    // seen card, the third is taken.
    const campaign = campaigns.find(({ type, state }) => type === TypeEnum.CARD && !ENDED.includes(state));
    if (!campaign) return this.state.set(undefined);
    const shown = this.state();
    // The same campaign again: takes over its new state but keeps the background, and doesn't load
    // or report anything.
    if (shown?.campaign.id === campaign.id) return this.state.set({ ...shown, campaign });
    const data = {
      title: this.translate.instant('overview.campaign-card.title'),
      hasHeader: true,
      hasFooter: true,
      hasPadding: false,
    };
    // Must come before the report, which reads the campaign's id from this state.
    this.state.set({ data, campaign });
    if (campaign.state === StateEnum.UNSEEN) this.report(StateEnum.SEEN);
    // Shows the message before its picture is loaded.
    void this.loadBackground(campaign).then((background) =>
      this.state.update((shown) => (shown?.campaign.id === campaign.id ? { ...shown, ...background } : shown)),
    );
  }

  /**
   * Reports the click even if there is no link to follow.
   */
  async cardClicked(): Promise<void> {
    this.overviewAdapter.trackUserAction('cx1_campaign_card_clicked');
    this.report(StateEnum.CLICKED);
    const action = this.state()?.campaign.cardContent?.action;
    if (action?.linkType === ActionTypeEnum.CARD_DETAIL) await this.showDetail(action.link);
    else this.follow(action);
  }

  cardDismissed(cardId: string): void {
    this.overviewAdapter.trackUserAction('cx1_campaign_card_dismissed');
    this.report(StateEnum.DISMISSED);
    this.overviewAdapter.dismissCard(cardId);
  }

  private async loadBackground({ backgroundId }: Campaign): Promise<Partial<CampaignCardVM>> {
    if (!backgroundId) return {};
    // If the background fails to load, the card just goes without it.
    const { imageUrl, textColor, backgroundColor } = await firstValueFrom(
      this.communication.getBackgroundData(backgroundId).pipe(catchError(() => of<CampaignBackground>({}))),
    );
    // A quote, backslash or line break would end or change the quoted CSS string, so each is
    // percent-encoded: a"b becomes a%22b. Without an address there is no url() at all.
    const address = imageUrl?.replace(/["\\\n]/g, encodeURIComponent);
    return { backgroundImageUrl: address && `url("${address}")`, textColor, backgroundColor };
  }

  private async showDetail(campaignId?: string | null): Promise<void> {
    if (!campaignId || this.isOpening) return;
    this.isOpening = true;
    try {
      const loading = firstValueFrom(this.communication.getCampaign(campaignId));
      const detail = await this.presses.unlessCustomerLeft(loading);
      if (!detail) return;
      // Waits until the modal is closed. The result is the action if its button was pressed.
      const action = await this.overlays.showModal<CampaignAction>({
        component: CampaignDetailComponent,
        componentProps: { campaign: detail },
        title: detail.cardContent?.title,
      }).closed;
      if (!action) return;
      // Counts for the campaign on the card, whose id is in the state, and not for the one with
      // the details.
      this.report(StateEnum.CLICKED_DETAIL);
      this.follow(action);
    } catch (error) {
      this.store.dispatch(openFromCardFailure({ error }));
    } finally {
      // Also runs after the early returns above. Otherwise the card would ignore all later
      // presses.
      this.isOpening = false;
    }
  }

  /**
   * Checks the link, which comes from outside the app: links into the app must be paths, all others https addresses.
   */
  private follow(action?: CampaignAction | null): void {
    const { link, linkType } = action ?? {};
    if (!link) return;
    // Accepts '/tmq/for-you' but not '//host/page', which a browser would take for an address on
    // another host. A link that doesn't fit its type opens nothing.
    const isPath = /^\/(?!\/)/.test(link);
    if (linkType === ActionTypeEnum.EXTERNAL && link.startsWith('https://')) void this.linking.open(link);
    if (linkType === ActionTypeEnum.APP && isPath) this.store.dispatch(Go.withUrl(link));
    if (linkType === ActionTypeEnum.MODAL && isPath) void this.overlays.navigateToModal(link);
  }

  /** Doesn't wait for the answer. If the report is lost, the campaign is only shown once more. */
  private report(state: StateEnum): void {
    const id = this.state()?.campaign.id;
    if (id)
      this.communication
        .updateCampaignState(id, state)
        .pipe(catchError(() => EMPTY))
        .subscribe();
  }
}
