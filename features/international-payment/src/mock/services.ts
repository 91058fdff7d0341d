import { NEVER } from 'rxjs';
import type { MockServices } from '../contract';

/** What mock mode has in place of the bank; called once, where `inject` works. */
export function createMockServices(): MockServices {
  return { operations: { invoke: () => NEVER, invokeFullResponse: () => NEVER } };
}
