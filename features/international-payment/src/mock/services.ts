import type { PermissionsApi, SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { of } from 'rxjs';
import type { MockServices, SignService } from '../contract/services';
import { createWorld } from './data';
import { MockOperationWorld } from './operation-world';
import { type Asked, MOCK_SMS_SENT } from './state';

const GENERIC_SIGN_ERROR = 0;

interface MockSignBehavior {
  /** "SUCCESS", "CANCEL", or anything else for an error. */
  type: string;
  signData?: string;
  signMetaData?: Readonly<Record<string, unknown>>;
  errorCode?: number;
  errorMessage?: string;
}

/** Signs at once, without asking anybody. */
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

/** Lets the customer transfer. */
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
  /** On the browser's console in mock mode: holds answers back, gives others, refuses or cancels signatures. */
  var internationalPaymentMock: { operations: MockOperationWorld; sign: MockSignService } | undefined;
}

/** Lets who shows the app bring up any of its states, and tells him the codes that the bank sends. */
function openMockPanel(services: NonNullable<typeof globalThis.internationalPaymentMock>): void {
  globalThis.internationalPaymentMock = services;
  services.operations.world.observe(MOCK_SMS_SENT).subscribe(({ code }) => console.log(`Text message: ${code}`));
}

/** What mock mode has in place of the bank; called once, where `inject` works. */
export function createMockServices(asked?: Asked): MockServices {
  const services = { operations: new MockOperationWorld(createWorld(asked)), sign: new MockSignService() };
  openMockPanel(services);
  return { ...services, permission: new MockPermissionService() };
}
