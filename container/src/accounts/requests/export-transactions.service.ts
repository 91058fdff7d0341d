/*
 * Exports an account's transactions as PDF, CSV or XLSX and returns the content as a Blob. The
 * public methods differ only in the format that they pass to `generate`, which picks the address,
 * asks for the full response and unwraps its body.
 */
import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { TransactionSearchInput } from '../contract';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

export enum ExportFormat {
  PDF = 'PDF',
  CSV = 'CSV',
  XLSX = 'XLSX',
}
export interface ExportRequest {
  publicid: string;
  searchInput?: TransactionSearchInput;
}

@Injectable({ providedIn: 'root' })
export class ExportTransactionsService {
  private readonly gateway = inject(TransactionsGateway);

  generatePdf(request: ExportRequest, defaultShadowAccount?: boolean): Observable<Blob> {
    return this.generate(ExportFormat.PDF, request, defaultShadowAccount);
  }

  generateCsv(request: ExportRequest, defaultShadowAccount?: boolean): Observable<Blob> {
    return this.generate(ExportFormat.CSV, request, defaultShadowAccount);
  }

  generateXlsx(request: ExportRequest, defaultShadowAccount?: boolean): Observable<Blob> {
    return this.generate(ExportFormat.XLSX, request, defaultShadowAccount);
  }

  private generate(format: ExportFormat, request: ExportRequest, defaultShadowAccount?: boolean): Observable<Blob> {
    // Relies on the keys being the lower-case enum values: "XLSX" finds the entry `xlsx`. A new
    // format needs such an entry too.
    const entry = TransactionsEndpoints.exportTransactions[format.toLowerCase() as Lowercase<ExportFormat>];
    return this.gateway
      .get<HttpResponse<Blob>>(entry.getEndpoint(request, defaultShadowAccount), {
        observe: 'response',
        responseType: 'blob',
      })
      .pipe(
        map(({ body }) => {
          // The body of a response can be null. Throwing inside `map` makes this an error of the
          // Observable, so subscribers only ever get a Blob.
          if (!body) throw new Error(`No body on ${format} payload`);
          return body;
        }),
      );
  }
}
