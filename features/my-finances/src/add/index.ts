export * from './add-item.service';
export * from './cpr-number-input-form.component';
