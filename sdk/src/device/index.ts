export * from './device-info.service';
export * from './file-content';
export * from './linking.service';
export * from './native-pdf-viewer.strategy';
export * from './pdf-viewer.service';
export * from './safe-storage';
export * from './screen-orientation.service';
export * from './web-pdf-viewer.strategy';
