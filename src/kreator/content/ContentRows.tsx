import { type ComponentType, Fragment, type ReactNode } from 'react';
import { ClassFactory } from '#actions/ClassFactory';
import { BaseForm } from '#fields/BaseForm';
import { DateInputField } from '#fields/DateInputField';
import { FieldDefinitions } from '#fields/FieldDefinitions';
import { FieldGroup } from '#fields/FieldGroup';
import { FieldHeader } from '#fields/FieldHeader';
import { FieldTypes } from '#fields/FieldTypes';
import { registerFields } from '#fields/registerFields';
import { TextInputField } from '#fields/TextInputField';
import { ZelvoCurrencyField } from '#fields/ZelvoCurrencyField';
import { isIn } from '#settings/taxYears';
import { HelpIcon } from '#ui/HelpIcon';
import { HRule } from '#ui/HRule';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { wholeNames } from '#ui/wholeNames';
import type { ContentContext } from './ContentContext';
import type { ContentRow, FieldRow, GroupRow, Told } from './PageContent';

/** Draws the rows of a page's content that its year and its entries call for. */
export function ContentRows({ page, rows }: { page: ContentContext; rows: readonly ContentRow<any>[] }): ReactNode {
  const shown = rows.filter((row) => isIn(row, page.rok) && (!row.when || row.when(page)));
  return shown.map((row) => <Fragment key={keyOf(row, rows.indexOf(row), page)}>{drawRow(row, page)}</Fragment>);
}

/** A field keeps its place by its member, whatever comes and goes around it. */
function keyOf(row: ContentRow<any>, index: number, page: ContentContext): string | number {
  return 'name' in row && 'label' in row ? `${index}-${told(row.name, page)}` : index;
}

function told<V>(value: Told<V>, page: ContentContext): V {
  return typeof value === 'function' ? (value as (page: ContentContext) => V)(page) : value;
}

function drawRow(row: ContentRow<any>, page: ContentContext): ReactNode {
  if ('label' in row) return drawField(row, page);
  if ('heading' in row) {
    const [help, link] = [told(row.help, page), told(row.link, page)];
    return (
      <div className="content-heading">
        <FieldHeader label={told(row.heading, page)} help={help} />
        {/* Nobody could tell two question marks apart. */}
        {link && <HelpIcon {...link} external={Boolean(help)} />}
      </div>
    );
  }
  if ('notice' in row) {
    const notice = told(row.notice, page);
    if (typeof notice === 'string') return <InlineNotifyItem type={row.style} content={notice} />;
    return <InlineNotifyItem type={row.style}>{notice}</InlineNotifyItem>;
  }
  if ('statement' in row) return <div className="fields-statement">{wholeNames(told(row.statement, page))}</div>;
  if ('block' in row) {
    const rows = <ContentRows page={page} rows={row.block} />;
    return row.inset ? <div className="content-inset">{rows}</div> : rows;
  }
  if ('group' in row) {
    return (
      <FieldGroup
        label={told(row.group, page)}
        collapsed={isClosed(row, page)}
        renderCollapsedChildren={page.hasAllFields}
        onChange={(closed) => {
          if (row.name) page.closed.set(row.name, closed);
          row.toggle?.(page, closed);
        }}
      >
        <ContentRows page={page} rows={row.rows} />
      </FieldGroup>
    );
  }
  if ('of' in row) {
    return (
      <BaseForm data={row.of(page)}>
        <ContentRows page={page} rows={row.rows} />
      </BaseForm>
    );
  }
  if ('columns' in row) {
    return (
      <FieldGroup row columns={row.widths} className={row.short && 'short'}>
        <ContentRows page={page} rows={row.columns} />
      </FieldGroup>
    );
  }
  if ('separator' in row) return <HRule />;
  const Drawn = row.draw;
  return <Drawn page={page} />;
}

function isClosed({ closed, name, rows }: GroupRow<any>, page: ContentContext): boolean | undefined {
  if (!name) return told(closed, page);
  if (!page.closed.has(name)) page.closed.set(name, isEmpty(rows, page));
  return page.closed.get(name);
}

function isEmpty(rows: readonly ContentRow<any>[], page: ContentContext): boolean {
  return rows.every((row) => {
    if ('label' in row) {
      const value = told(row.name, page)
        .split('.')
        .reduce((record, member) => record?.[member], page.data);
      return !value || Number(value) === 0;
    }
    return isEmpty('block' in row ? row.block : 'columns' in row ? row.columns : [], page);
  });
}

function drawField(row: FieldRow<any>, page: ContentContext): ReactNode {
  const type = told(row.type, page);
  const entry = row.field ?? (type ? fieldOf(type) : ZelvoCurrencyField);
  const Field: ComponentType<any> = entry instanceof ClassFactory ? entry.generator : entry;
  return (
    <Field
      {...(entry instanceof ClassFactory && entry.props)}
      name={told(row.name, page)}
      // A check box that is typed as one counts as answered, ticked or not.
      type={type === FieldTypes.CBX ? undefined : type}
      label={told(row.label, page)}
      help={told(row.help, page)}
      required={told(row.required, page)}
      enabled={told(row.enabled, page)}
      {...told(row.props, page)}
    />
  );
}

/** Official forms know fewer types than pages do. */
function fieldOf(type: string): ComponentType<any> | ClassFactory {
  registerFields();
  return FieldDefinitions.DEFS[type] ?? (FieldTypes.typeDate(type) ? DateInputField : TextInputField);
}
