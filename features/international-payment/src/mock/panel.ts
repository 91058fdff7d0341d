import type { MockOperationWorld } from './operation-world';
import type { MockSignService } from './services';
import { MOCK_SMS_SENT } from './state';

declare global {
  /** On the browser's console in mock mode: holds answers back, gives others, refuses or cancels signatures. */
  var internationalPaymentMock: { operations: MockOperationWorld; sign: MockSignService } | undefined;
}

/** Lets who shows the app bring up any of its states, and tells him the codes that the bank sends. */
export function openMockPanel(services: NonNullable<typeof globalThis.internationalPaymentMock>): void {
  globalThis.internationalPaymentMock = services;
  services.operations.world.observe(MOCK_SMS_SENT).subscribe(({ code }) => console.log(`Text message: ${code}`));
}
