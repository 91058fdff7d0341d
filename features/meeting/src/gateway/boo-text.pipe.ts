import { inject, Injectable, Pipe, type PipeTransform, signal } from '@angular/core';
import type { TextTree } from './contract';

@Injectable({ providedIn: 'root' })
export class MeetingState {
  readonly bookMeetingText = signal<TextTree | undefined>(undefined);
}

/** `'meeting.receipt.title' | booText`: the gateway's wording, which must be there before the view; empty without one. */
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
