export { provideApi } from './fake-apis';
export { FakeGateway } from './fake-gateway';
export { provideSdkTesting, type SdkTestingOptions } from './provide-sdk-testing';
