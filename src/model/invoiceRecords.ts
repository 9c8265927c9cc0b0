import { BindableObject } from '#data/BindableObject';

/*
 * Records that other programs put into invoices. Here they are only carried: each keeps whatever it was read with and is
 * written again under its own name.
 */

export class InvoiceListItem extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.core.InvoiceListItem';
}

export class InvoiceSummaryVO extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.core.InvoiceSummaryVO';
}

export class InvoiceMetaData extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.InvoiceMetaData';
}

export class InvoiceMetaCorrection extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.core.InvoiceMetaCorrection';
}

export class InvoicePaymentVO extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.core.InvoicePaymentVO';
}

export class AdvanceListItem extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.AdvanceListItem';
}

export class AdvanceSummaryVO extends BindableObject {
  override _xmlType: string | null = 'com.kavel.wizards.invoice.AdvanceSummaryVO';
}
