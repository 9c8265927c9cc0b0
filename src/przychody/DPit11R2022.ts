import { KreatorPrzychody, type KreatorPrzychodyProps } from './KreatorPrzychody';
import { pit11 } from './pit11/pit11';

export class DPit11R2022 extends KreatorPrzychody {
  override readonly content = pit11;

  /** Whose the income is stands above the table that it speaks of. */
  override _updateProps(props: Readonly<KreatorPrzychodyProps>): void {
    super._updateProps(props);
    this.infoMessage = '';
  }

  /** The next of the forms that the person said to have follows. */
  override close(commit = false): void {
    super.close(commit, null, () => this.kreator.addNextPit11(commit, this.props.type!));
  }
}
