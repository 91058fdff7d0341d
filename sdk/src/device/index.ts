export * from './device-info.service';
export * from './linking.service';
export * from './pdf-viewer.service';
export * from './screen-orientation.service';
