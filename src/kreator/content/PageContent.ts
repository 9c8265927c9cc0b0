import type { ComponentType, ReactNode } from 'react';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import type { SimpleCollection } from '#data/SimpleCollection';
import type { Help } from '#fields/FieldHelpAction';
import type { SumyDzialGosp } from '#pit/SumyDzialGosp';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { Period } from '#settings/taxYears';
import type { FormErrorVO } from '#ui/FormErrorVO';
import type { ContentContext } from './ContentContext';
import type { FieldName } from './FieldName';

/** A value, or how to find it on the page. */
export type Told<T, R = any> = T | ((page: ContentContext<R>) => T);

interface Row<R> extends Period {
  /** The row is there only while this holds; what it hides is cleared in `save`, so that it never changes the tax. */
  when?: (page: ContentContext<R>) => unknown;
}

/** An input bound to a member of the record; one that is bound to none has an empty name. */
export interface FieldRow<R, Edited = R> extends Row<R> {
  name: Told<FieldName<Edited> | '', R>;
  /** One of `FieldTypes`; an amount unless it says otherwise. */
  type?: Told<string, R>;
  /** The input itself, where no type stands for it. */
  field?: ComponentType<any>;
  label: Told<ReactNode, R>;
  help?: Told<Help | undefined, R>;
  required?: Told<boolean, R>;
  enabled?: Told<boolean, R>;
  /** What the field can be given beyond that: choices, decimals, limits. */
  props?: Told<Record<string, unknown>, R>;
}

export interface HeadingRow<R> extends Row<R> {
  heading: Told<ReactNode, R>;
  /** An article that tells more. */
  link?: Told<{ label: string; url: string; title?: string } | null, R>;
  help?: Told<Help | undefined, R>;
}

/** A text may hold markup. */
export interface NoticeRow<R> extends Row<R> {
  notice: Told<ReactNode, R>;
  style: 'info' | 'message' | 'warning' | 'warningBig' | 'error';
}

/** A sentence that leads to the fields below it. */
export interface StatementRow<R> extends Row<R> {
  statement: Told<ReactNode, R>;
}

/** Rows that come and go together. */
export interface BlockRow<R> extends Row<R> {
  block: ContentRow<R>[];
  /** They come with the box above them, and stand a step further in. */
  inset?: true;
}

/** Rows under a header that closes and opens them. */
export interface GroupRow<R> extends Row<R> {
  group: Told<ReactNode, R>;
  /** A group with a name begins closed while its fields are empty, any other open. */
  name?: string;
  rows: ContentRow<R>[];
  /** Where neither is right: whether the group is closed, and what follows when the person closes or opens it. */
  closed?: Told<boolean, R>;
  toggle?: (page: ContentContext<R>, closed: boolean) => void;
}

/** Fields that edit another record than the page's, such as the sums of the person beside an income. */
export interface OtherRecordRow<R, Other = SumyPrzychody> extends Row<R> {
  of: (page: ContentContext<R>) => Other;
  rows: FieldRow<R, Other>[];
}

/** Fields side by side. */
export interface LineRow<R> extends Row<R> {
  columns: ContentRow<R>[];
  widths?: string[];
  /** Three short numbers, which a phone has room for, too. */
  short?: true;
}

export interface SeparatorRow<R> extends Row<R> {
  separator: true;
}

/** A list, a picture: what only this page draws. */
export interface DrawnRow<R> extends Row<R> {
  draw: ComponentType<{ page: ContentContext<R> }>;
}

export type ContentRow<R> =
  | FieldRow<R>
  | HeadingRow<R>
  | NoticeRow<R>
  | StatementRow<R>
  | BlockRow<R>
  | GroupRow<R>
  | OtherRecordRow<R>
  | OtherRecordRow<R, SumyDzialGosp>
  | OtherRecordRow<R, DBPersonCompany>
  | LineRow<R>
  | SeparatorRow<R>
  | DrawnRow<R>;

/** What is wrong, and the field to mend it. */
export type PageError<R> = FormErrorVO<FieldName<R>> | string;

/** A doubt that the person may overrule, and is not asked again while the page is open. */
export interface Remark<R> {
  /** Names the doubt. */
  id: string;
  question: ReactNode;
  /** What the doubt is about, where the person comes by it again, on this page or another: he answers it once. */
  about?: object;
  /** The field to go back to. */
  field?: FieldName<R>;
  /** The answer that leads back, where "Tak" says that all is well. Without it "Tak" leads back and "Nie" goes on. */
  correct?: string;
  /** Whether "Tak" is the usual answer: otherwise something is probably wrong, and the strong button leads back. */
  isUsual?: boolean;
  /** Puts the question in words of its own, where neither of these fits: whether to go on. */
  ask?: (question: ReactNode) => Promise<boolean | null>;
}

/**
 * What a page of the wizard holds, said as data: one description serves the pages of all tax years. `R` is the record that
 * its form edits.
 */
export interface PageContent<R> {
  /** What the form edits: the return, the sums of the page's person, or the entry that the page was opened for. */
  record?: 'dane' | 'sumy' | 'entry';
  rows: ContentRow<R>[] | ((page: ContentContext<R>) => ContentRow<R>[]);
  /** The list that the page shows. As long as it is empty, something else is to be pressed than Next. */
  entries?: (page: ContentContext<R>) => SimpleCollection;
  /** Once per opened record, before it is drawn. */
  open?: (page: ContentContext<R>) => void;
  /** After each change: sums, fields that follow others. Where rows edit another record, `name` may be any `string`. */
  change?: (page: ContentContext<R>, name: FieldName<R>, value: unknown) => void;
  /** When a field is left: what need not be done at each key press. */
  commit?: (page: ContentContext<R>, name: FieldName<R>, value: unknown) => void;
  /** On Next, after the fields' own checks: what keeps the person on the page. */
  check?: (page: ContentContext<R>) => PageError<R>[];
  /** On Next, when nothing is wrong: what the person may have forgotten. */
  remarks?: (page: ContentContext<R>) => Remark<R>[];
  /** Before the page is left with its entries: clears what it did not show. */
  save?: (page: ContentContext<R>) => void;
}
