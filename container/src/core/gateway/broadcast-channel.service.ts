import { Injectable } from '@angular/core';
import { filter, type Observable, Subject } from 'rxjs';

interface BroadcastMessage {
  readonly type: string;
  readonly [field: string]: unknown;
}

/** Carries messages between the windows of the app, such as from the signing page back to the page that opened it. */
@Injectable({ providedIn: 'root' })
export class BroadcastChannelService {
  readonly onMessage = new Subject<BroadcastMessage>();
  broadcastChannel?: BroadcastChannel;

  /** Call this first. After a second call, messages of the first channel still arrive. */
  initialize(name: string): void {
    this.broadcastChannel = new BroadcastChannel(name);
    this.broadcastChannel.addEventListener('message', ({ data }) => this.onMessage.next(data));
  }

  publish(message: BroadcastMessage): void {
    if (!this.broadcastChannel) throw new Error('The channel is not open: call initialize first');
    this.broadcastChannel.postMessage(message);
  }

  messagesOfType(type: string): Observable<BroadcastMessage> {
    return this.onMessage.pipe(filter((message) => message?.type === type));
  }
}
