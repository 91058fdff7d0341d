/*
 * Prepares transaction details for display: wraps the attached message, names links that lack a
 * description, and works out the attachment type and the icon. `enrichDetails` returns a copy and
 * leaves its argument as it was. The wrapping sits in a service of its own, so it can be used
 * without the details.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isBookedKind, isUpcomingKind, TransactionKind } from '../contract';
import {
  type TransactionAttachment,
  TransactionAttachmentType,
  type TransactionDetails,
} from '../requests/transaction-details.service';

const LINE_WIDTH = 80;

@Injectable({ providedIn: 'root' })
export class TransactionMessageService {
  /** Breaks lines that are longer than `width`. */
  enrichStringLines(text: string | undefined, width: number): string | undefined {
    if (!text || !width) return text;
    return text
      .split('\n')
      .flatMap((line) => wrap(line.trimEnd(), width))
      .join('\n');
  }
}

/**
 * Cuts at exactly `width` characters, even inside a word. Pieces are trimmed, so spaces at a cut
 * are lost, while a line that fits keeps its indentation.
 */
function wrap(line: string, width: number): string[] {
  const lines: string[] = [];
  let rest = line;
  while (rest.length > width) {
    lines.push(rest.slice(0, width).trim());
    rest = rest.slice(width).trim();
  }
  return [...lines, rest];
}

/** Prepares a transaction's details for display. */
@Injectable({ providedIn: 'root' })
export class TransactionDetailsEnrichmentService {
  private readonly messages = inject(TransactionMessageService);
  private readonly translate = inject(TranslateService);

  enrichDetails(details: TransactionDetails): TransactionDetails {
    const { attachment } = details;
    return {
      ...details,
      ...(attachment && { attachment: this.enrichAttachment(attachment) }),
      iconName: iconOf(details),
    };
  }

  private enrichAttachment({ links, message }: TransactionAttachment): TransactionAttachment {
    // `instant` reads the translations loaded at this moment, so a later change of language
    // doesn't reach the result.
    const description = this.translate.instant('micro.transactions.transaction-details.attachment-earchive');
    return {
      links: links?.map((link) => (!link.description && link.documentId ? { ...link, description } : link)),
      message: this.messages.enrichStringLines(message, LINE_WIDTH),
      type: typeOf(!!message, !!links?.length),
    };
  }
}

function typeOf(hasMessage: boolean, hasLinks: boolean): TransactionAttachmentType {
  if (hasMessage) return hasLinks ? TransactionAttachmentType.Both : TransactionAttachmentType.Message;
  return hasLinks ? TransactionAttachmentType.Links : TransactionAttachmentType.None;
}

function iconOf({ type, iconName, amount }: TransactionDetails): string | undefined {
  if (type === TransactionKind.awaiting || type === TransactionKind.reserved) return 'reserved';
  if (isUpcomingKind(type)) return 'upcoming';
  // An icon that is already set wins. Without one, a booked amount of 0 counts as an expense, and
  // other kinds stay without an icon.
  return iconName || !isBookedKind(type) ? iconName : amount.amount > 0 ? 'income' : 'expense';
}
