/*
 * Checks the service against a second real `BroadcastChannel` of the same name, because a channel
 * never receives its own messages.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { expect, test } from 'vitest';
import { BroadcastChannelService } from './broadcast-channel.service';

test('receives only messages of the requested type from other windows', async () => {
  const service = TestBed.inject(BroadcastChannelService);
  service.initialize('sign id');
  const other = new BroadcastChannel('sign id');
  const done = firstValueFrom(service.messagesOfType('signStatus'));
  // `null` has no `type` and `SignStatus` differs in case, so the filter must drop both without
  // throwing.
  for (const message of [null, { type: 'SignStatus' }, { type: 'signStatus', payload: 'done' }])
    other.postMessage(message);
  expect(await done).toEqual({ type: 'signStatus', payload: 'done' });
  [other, service.broadcastChannel!].forEach((channel) => channel.close());
});
