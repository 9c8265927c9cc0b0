import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import { DanePrzychody } from '#pit/DanePrzychody';
import { T } from '#texts/T';
import { ObjectUtil } from '#util/ObjectUtil';

interface KreatorPrzychodyProps extends BaseKreatorPageProps {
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
  }

  /** `after` runs once the return is computed anew. */
  override close(commit = false, _data: unknown = null, after: (() => void) | null = null): void {
    const { data, type } = this.props;
    super.close(commit, { newPrzychod: data, type, przychodOrg: this._original, ocr: false }, after);
  }
}
