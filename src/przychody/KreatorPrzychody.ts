import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import { askAboutAdvance } from '#kreator/content/askAboutAdvance';
import { askForWhom } from '#kreator/content/askForWhom';
import type { Remark } from '#kreator/content/PageContent';
import { DanePrzychody } from '#pit/DanePrzychody';
import { toldFor } from '#pit/ForWhom';
import { ADVANCES } from '#pit/income/advances';
import { incomeKind } from '#pit/incomeKinds';
import { T } from '#texts/T';
import type { FormErrorVO } from '#ui/FormErrorVO';
import { ObjectUtil } from '#util/ObjectUtil';
import { refuseInThisReturn } from './anotherReturn';

export interface KreatorPrzychodyProps extends BaseKreatorPageProps {
  /** The income that the page edits. */
  data: DanePrzychody;
}

/** Base of the pages on which one income is entered; at its end a page hands over the income and what it was before. */
export class KreatorPrzychody extends BaseKreatorPage<KreatorPrzychodyProps> {
  private _original!: DanePrzychody;

  override _updateProps(props: Readonly<KreatorPrzychodyProps>): void {
    const { data } = props;
    if (this._original?.id !== data.id) this._original = ObjectUtil.assign(new DanePrzychody(), data);
    super._updateProps(props);
    this.warningMessage = data.hasWarnings() || data.hasErrors() ? T.kreatorWeryfikacjaDanych : '';
    this.infoMessage = toldFor(incomeKind(data.typ)?.forWhom, this.dane.Rok!);
  }

  override validate(errors: (FormErrorVO | string)[]): void {
    super.validate(errors);
    const { data, type = 'podatnik' } = this.props;
    const refusal = errors.length ? null : refuseInThisReturn(this.dane, data, type);
    if (refusal) errors.push(refusal);
  }

  override findRemarks(): Remark<any>[] {
    const { data, type = 'podatnik' } = this.props;
    const remarks = ADVANCES.flatMap(([advance, ...revenues]) =>
      askAboutAdvance<DanePrzychody>(advance, Number(data[advance]), ObjectUtil.summary(data, ...revenues)),
    );
    // An entry may hold what another choice on its page has asked for.
    const isShown = ({ field = '' }: Remark<any>) => this._withAllFields(() => this._formRef.current?.getFieldByName(field));
    const forWhom = incomeKind(data.typ)?.forWhom;
    const doubts = askForWhom<DanePrzychody>('kind', forWhom, this.dane, type, { field: forWhom?.field, income: data });
    return [...remarks.filter(isShown), ...doubts, ...super.findRemarks()];
  }

  /** `after` runs once the return is computed anew. */
  override close(commit = false, _data: unknown = null, after: (() => void) | null = null): void {
    const { data, type } = this.props;
    super.close(commit, { newPrzychod: data, type, przychodOrg: this._original, ocr: false }, after);
  }
}
