/*
 * Sends the requests about cards to the gateway and turns the answers into typed data. Most
 * services inherit the address, the headers and the toggle from CardRequests. A typical method
 * builds the address when it is called, passes the answer through a reader, which checks and
 * converts it, and then formats the card numbers. The readers at the top are shared by these
 * methods. Requests for benefits go to another address and don't depend on the toggle.
 */
import { inject, Injectable } from '@angular/core';
import {
  FeatureTogglingService,
  id,
  instant,
  list,
  maybe,
  needed,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable, of } from 'rxjs';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import { CardNumberFormatterService } from './card-number-formatter.service';
import type {
  ApplePayEligibleCard,
  CardArtResponse,
  CardBenefit,
  CardProperty,
  CooldownResponse,
  PaymentCard,
  PrepareProvisioningRequest,
  PrepareProvisioningResponse,
  ProvisionedDevice,
  ProvisionedDevicesResponse,
  RemoveProvisionedDeviceRequest,
} from './contract';

/**
 * A card in the list may lack an id, while the details require one. Code that uses the list has to
 * handle that.
 */
type ListedCard = Omit<PaymentCard, 'id'> & { readonly id?: string };

const deviceList = list(record<ProvisionedDevice>({}));
/** A text such as "03/29" is no date: it is returned unchanged. */
const expiryDate: Read<string> = (value, place) =>
  typeof value === 'string' ? value : new Date(instant(value, place)).toISOString();
/**
 * Reads the details of a card. The time in hardBlockDate is wrapped in an object with epochMilli,
 * while expiryDate stays a text.
 */
const card = record<PaymentCard>({
  id,
  appleProvisionedDevices: maybe(deviceList),
  expiryDate: maybe(expiryDate),
  hardBlockDate: maybe((value, place) => ({ epochMilli: instant(value, place) })),
});
/** Must not list fields that only the details have: the list would overwrite the known details with undefined. */
const listedCard = record<ListedCard>({ id: maybe(id), expiryDate: maybe(expiryDate) });
/**
 * The lists of all cards and of those for Apple Pay have the same outer form and differ in the
 * reader for a row.
 */
const cardsOf = <T>(row: Read<T>) => record<{ paymentCards: T[] }>({ paymentCards: needed(list(row)) });

/** The base address and the version of all requests about cards. The address depends on a toggle. */
@Injectable()
export abstract class CardRequests {
  protected readonly gateway = inject(GatewayClient);
  protected readonly headers = inject(HttpHeaderService);
  protected readonly version = this.headers.getVersionHeaderAsObject('1.0');
  /**
   * False until the toggle gives its first value, so earlier requests go to the cvx address.
   */
  private useCadBff = false;

  constructor() {
    // Stays subscribed, so a toggle that changes later affects the next request. Each service has
    // its own subscription, as this constructor runs for each of them.
    inject(FeatureTogglingService)
      .isFeatureEnabled('cad.micro.use-cad-paymentcards-service')
      .subscribe((isEnabled) => (this.useCadBff = isEnabled));
  }

  /**
   * Read when a method is called, not when its result is subscribed to. An observable that was
   * already created keeps its address after the toggle changes.
   */
  protected get base(): string {
    return this.useCadBff ? 'cad/micro/paymentcards' : 'cvx/micro/paymentcards';
  }
}

@Injectable({ providedIn: 'root' })
export class PaymentCardsService extends CardRequests {
  private readonly formatter = inject(CardNumberFormatterService);

  getPaymentCards(): Observable<{ paymentCards: ListedCard[] }> {
    // The reader must run before the formatter, which relies on paymentCards being a list.
    return this.gateway.get(this.base, this.version).pipe(
      understand(cardsOf(listedCard)),
      map((answer) => this.formatter.formatCardNumberForPaymentCardsResponse(answer)),
    );
  }

  /** The answer may have no card. */
  getPaymentCard(cardId: string): Observable<{ paymentCard?: PaymentCard }> {
    // The details need version 2.0, in contrast to the other requests here. The id is passed as a
    // path parameter so that it gets encoded: "a/b" becomes "a%2Fb".
    return this.gateway
      .get(`${this.base}/{cardId}`, { ...this.headers.getVersionHeaderAsObject('2.0'), pathParams: { cardId } })
      .pipe(
        understand(
          record<{ paymentCard?: PaymentCard }>({
            // An answer without a card is passed on as undefined. The reader for cards would
            // reject it, because it needs an id.
            paymentCard: (value, place) => (value ? card(value, place) : undefined),
          }),
        ),
        map((answer) => this.formatter.formatCardNumberForPaymentCardResponse(answer)),
      );
  }

  blockCard(cardId: string): Observable<unknown> {
    return this.gateway.post(`${this.base}/{cardId}/block`, {}, { ...this.version, pathParams: { cardId } });
  }

  unblockCard(cardId: string): Observable<unknown> {
    return this.gateway.post(`${this.base}/{cardId}/unblock`, {}, { ...this.version, pathParams: { cardId } });
  }

  /** The bank answers with `true` alone, or with an object in which any field is `true`. */
  isInCooldown(cardId: string): Observable<CooldownResponse> {
    // For true the list is [true], as a boolean has no values of its own. For { coolDown: true }
    // it is the object and true. For null it is [null], which means no cool-down.
    return this.gateway
      .get(`${this.base}/{cardId}/is-in-cool-down`, { ...this.version, pathParams: { cardId } })
      .pipe(map((answer) => ({ isInCoolDown: [answer, ...Object.values(answer ?? {})].includes(true) })));
  }

  getProvisionedDevices(cardId: string): Observable<ProvisionedDevicesResponse> {
    // The list of devices is required here, while in the details of a card it may be missing.
    return this.gateway
      .get(`${this.base}/provisioneddevices/{cardId}`, { ...this.version, pathParams: { cardId } })
      .pipe(understand(record<ProvisionedDevicesResponse>({ appleProvisionedDevices: deviceList })));
  }

  deleteProvisionedDevice(request: RemoveProvisionedDeviceRequest): Observable<unknown> {
    return this.gateway.post(`${this.base}/removeprovisioneddevice/applepay`, request, this.version);
  }
}

@Injectable({ providedIn: 'root' })
export class CardArtService extends CardRequests {
  getCardImage(cardArtKey: string): Observable<CardArtResponse> {
    // Keys may contain "+" and "/", so the key has to be a path parameter and not part of the
    // address text.
    return this.gateway
      .get(`${this.base}/cardart/{cardArtKey}`, { ...this.version, pathParams: { cardArtKey } })
      .pipe(understand(record<CardArtResponse>({ cardArt: text })));
  }
}

@Injectable({ providedIn: 'root' })
export class PropertyLookupService extends CardRequests {
  /** Never fails: returns "#" for a property that can't be read. */
  getPropertyValue(key: string): Observable<CardProperty> {
    // catchError comes last, so it also replaces an answer that the reader rejects, not just a
    // failed request.
    return this.gateway.get(`${this.base}/properties/{key}`, { ...this.version, pathParams: { key } }).pipe(
      understand(record<CardProperty>({ value: text })),
      catchError(() => of({ key, value: '#' })),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class ActivateCardService extends CardRequests {
  /** Fails with 409 if the card is already active. */
  activatePaymentCard(cardId: string): Observable<unknown> {
    return this.gateway.patch(`${this.base}/activatecard/{cardId}`, {}, { ...this.version, pathParams: { cardId } });
  }
}

@Injectable({ providedIn: 'root' })
export class ApplePayEligibleCardsService extends CardRequests {
  private readonly formatter = inject(CardNumberFormatterService);

  getEligibleCards(): Observable<{ paymentCards: ApplePayEligibleCard[] }> {
    return this.gateway.get(`${this.base}/apple-pay-eligible-cards`, this.version).pipe(
      understand(cardsOf(record<ApplePayEligibleCard>({ logId: id }))),
      map((answer) => this.formatter.formatCardNumberForApplePayEligibleCardsResponse(answer)),
    );
  }
}

@Injectable({ providedIn: 'root' })
export class ApplePayProvisioningService extends CardRequests {
  prepareProvisioning(request: PrepareProvisioningRequest): Observable<PrepareProvisioningResponse> {
    return this.gateway
      .post(`${this.base}/prepareprovisioning/applepay`, request, this.version)
      .pipe(understand(record<PrepareProvisioningResponse>({})));
  }
}

@Injectable({ providedIn: 'root' })
export class PinService extends CardRequests {
  /** Makes the bank prepare the card's PIN, and returns the id for fetching it. */
  preparePin(cardId: string): Observable<{ vppPinId: string }> {
    return this.gateway
      .get(`${this.base}/{cardId}/preparepin`, { ...this.version, pathParams: { cardId } })
      .pipe(understand(record({ vppPinId: id })));
  }

  /**
   * Returns the PIN, encrypted with the transport key. The bank gets this key in encrypted form. Both texts are
   * hexadecimal.
   */
  getPin(encryptedTransportKey: string, vppPinId: string): Observable<{ encryptedPin: string }> {
    // The vppPinId comes from preparePin, which therefore has to be called first.
    return this.gateway
      .post(`${this.base}/getpreparedpin`, { encryptedTransportKey, vppPinId }, this.version)
      .pipe(understand(record({ encryptedPin: text })));
  }
}

@Injectable({ providedIn: 'root' })
export class CardBancassuranceService {
  /**
   * Doesn't extend CardRequests, because neither the address nor the version of this request is
   * shared with the others.
   */
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getCardBenefits(logId: string): Observable<CardBenefit[]> {
    // The retry comes before the reader, so a failed request is repeated but an unreadable answer
    // isn't. Statuses such as 404 belong to the excluded family and fail at once.
    return this.gateway
      .get('ban/bancassurance/card-benefits/{logId}', {
        ...this.headers.getVersionHeaderAsObject('1'),
        pathParams: { logId },
      })
      .pipe(
        scalingRetry({ excludedStatusCodeFamilies: [400] }),
        understand(list(record<CardBenefit>({ name: text, url: text }))),
      );
  }
}
