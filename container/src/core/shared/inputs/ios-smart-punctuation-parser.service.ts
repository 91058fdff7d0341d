/*
 * Offers the SDK's `straightQuotes` as an injectable service, with one shared instance.
 */
import { Injectable } from '@angular/core';
import { straightQuotes } from '@tx-q7700/corvelle-sdk';

@Injectable({ providedIn: 'root' })
export class IosSmartPunctuationParser {
  readonly replaceSmartPunctuation = straightQuotes;
}
