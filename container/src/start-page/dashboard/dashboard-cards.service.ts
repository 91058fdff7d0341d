/*
 * Reads and writes the dashboard's cards under one gateway path. A load goes through EarlyAnswers
 * with the path as its key, a save sends the whole list with its version, and an availability
 * change patches a single card. The load and the patch answer with a config, which the same reader
 * checks, and all requests share the headers made at construction.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { list, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { EarlyAnswers } from '../../core';
import { GatewayClient, HttpHeaderService } from '../../core/contract';
import type { DashboardCard, DashboardCardConfig } from '../contract';

const PATH = 'cvx/general/settings/dashboard/cards';
const known = record<DashboardCardConfig>({ cards: list(record<DashboardCard>({ type: text })) });
/** Null for a customer without cards. */
const config: Read<DashboardCardConfig | null> = (value, place) => (value ? known(value, place) : null);

/** Loads and saves which cards a customer's start page has, and their order. */
@Injectable({ providedIn: 'root' })
export class DashboardCardsService {
  private readonly early = inject(EarlyAnswers);
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService).getVersionHeader('6.0', 'json', {
    'x-os-platform': osPlatform(inject(Platform)),
  });

  getCardConfig(): Observable<DashboardCardConfig | null> {
    return this.early.reuse(PATH, this.gateway.get(PATH, { headers: this.headers }).pipe(understand(config)));
  }

  updateCards({ version, cards }: DashboardCardConfig): Observable<unknown> {
    // The fallback applies to the outer list only: it is sent as an empty array if missing, while
    // missing nested lists are sent as null.
    return this.gateway.put(PATH, { version, cards: toBody(cards) ?? [] }, { headers: this.headers });
  }

  setCardAvailability(cardId: string, available: boolean): Observable<DashboardCardConfig | null> {
    return this.gateway
      .patch(`${PATH}/{cardId}`, { available }, { headers: this.headers, pathParams: { cardId } })
      .pipe(understand(config));
  }
}

function osPlatform(platform: Platform): string {
  // Must come first, so that a browser on a phone counts as 'web'. A hybrid app that is neither
  // ios nor android gives 'unknown'.
  if (!platform.is('hybrid')) return 'web';
  return (['ios', 'android'] as const).find((name) => platform.is(name)) ?? 'unknown';
}

/** Keeps only the fields that the gateway accepts. */
function toBody(cards: readonly DashboardCard[] | null | undefined): DashboardCard[] | null {
  // The recursion ends at a card without nested cards. An empty list stays empty and doesn't
  // become null.
  return (
    cards?.map(({ cardId, type, available, visible, expires, nestedCards }) => ({
      cardId,
      type,
      available,
      visible,
      expires,
      nestedCards: toBody(nestedCards),
    })) ?? null
  );
}
