import { inject, Injectable, Pipe, type PipeTransform, signal } from '@angular/core';
import type { TextTree } from './contract';

@Injectable({ providedIn: 'root' })
export class MeetingState {
  readonly bookMeetingText = signal<TextTree | undefined>(undefined);
}

/**
 * Returns a text of the gateway, for example `'meeting.receipt.title' | booText`. Returns an empty text if there is
 * none. The texts must be loaded before the view is created.
 */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'booText' })
export class BooTextPipe implements PipeTransform {
  private readonly state = inject(MeetingState);

  transform(key: string): string {
    let text: unknown = this.state.bookMeetingText() ?? '';
    for (const name of key.split('.')) {
      text = (typeof text === 'object' && Object.hasOwn(text!, name) && (text as TextTree)[name]) || '';
    }
    return text as string;
  }
}
