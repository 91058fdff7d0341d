import type { PermissionsApi, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { of } from 'rxjs';
import type { MockServices, SignService } from '../contract/services';
import { createWorld } from './data';
import { MockOperationWorld } from './operation-world';
import { type Asked, MOCK_SMS_SENT } from './state';

const GENERIC_SIGN_ERROR = 0;

interface MockSignBehavior {
  /** "SUCCESS" or "CANCEL". Any other text means an error. */
  type: string;
  signData?: string;
  signMetaData?: Readonly<Record<string, unknown>>;
  errorCode?: number;
  errorMessage?: string;
}

/** Returns a result at once, without asking the customer. */
export class MockSignService implements SignService {
  behavior: MockSignBehavior = { type: 'SUCCESS' };

  startSign: SignService['startSign'] = ({ signId }) => of(this.resultFor(signId));

  private resultFor(signId: string): SignResult {
    const { type, signData = 'mockSignData', signMetaData, errorCode, errorMessage } = this.behavior;
    if (type === 'SUCCESS')
      return { type: 'completed', signId, signData, signMetaData: signMetaData ?? { id: 'mockSignMetadata' } };
    if (type === 'CANCEL') return { type: 'canceled', signId };
    return {
      type: 'error',
      signId,
      errorCode: errorCode ?? GENERIC_SIGN_ERROR,
      errorMessage: errorMessage ?? 'mockErrorMessage',
    };
  }
}

const notImplemented = () => {
  throw new Error('Method not implemented.');
};

/** Allows transfers by default. */
class MockPermissionService implements Record<keyof PermissionsApi, unknown> {
  hasTransferPermission = true;

  validatePermission = () => of(this.hasTransferPermission);
  openPermissionModal = notImplemented;
  checkPermission = notImplemented;
  getPermissions = notImplemented;
  genericPermissionModalClosed = notImplemented;
  hasReconfirmedPermission = notImplemented;
  closePermissionModal = notImplemented;
  hasValidPermission = notImplemented;
}

declare global {
  /**
   * Use it in the browser's console in mock mode to delay or replace answers, and to cancel signatures or let them
   * fail.
   */
  var internationalPaymentMock: { operations: MockOperationWorld; sign: MockSignService } | undefined;
}

/**
 * Makes the mock services available in the browser's console, and logs the codes that the bank would send by text
 * message.
 */
function openMockPanel(services: NonNullable<typeof globalThis.internationalPaymentMock>): void {
  globalThis.internationalPaymentMock = services;
  services.operations.world.observe(MOCK_SMS_SENT).subscribe(({ code }) => console.log(`Text message: ${code}`));
}

/** Creates the services that replace the bank in mock mode. Called once, in an injection context. */
export function createMockServices(asked?: Asked): MockServices {
  const services = { operations: new MockOperationWorld(createWorld(asked)), sign: new MockSignService() };
  openMockPanel(services);
  return { ...services, permission: new MockPermissionService() };
}
