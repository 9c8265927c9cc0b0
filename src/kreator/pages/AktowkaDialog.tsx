import type { ReactNode } from 'react';
import type { AktowkaDBForm } from '#model/AktowkaDBForm';
import type { AktowkaDBPersonCompany } from '#model/AktowkaDBPersonCompany';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';
import { DataFormatter } from '#util/DataFormatter';

interface AktowkaDialogProps {
  /** The person whose earlier returns are offered. */
  data: AktowkaDBPersonCompany;
  /** The return that is being filled in. */
  dane: DaneKreatora;
}

/** Offers to fill a return in from an earlier one of the same person. */
export class AktowkaDialog extends Dialog<AktowkaDialogProps> {
  override _getTitle(): string {
    return 'Wybierz PIT, z którego chcesz wczytać dane';
  }

  override renderContent(): ReactNode {
    const { earlierReturns }: AktowkaDBPersonCompany = this.props.data;
    return (
      <>
        <InlineNotifyItem>
          Wykryliśmy, że masz już wypełnione deklaracje. Wybierz z jakiej deklaracji chcesz przenieść dane. W przeciwnym wypadku
          możesz wpisać wszystkie dane ręcznie.
        </InlineNotifyItem>
        {earlierReturns.map((earlier) => (
          <SimpleMenuItem
            key={earlier.form}
            icon={Icons.DUPLICATE}
            tappable
            label={`${Config.isTablet() ? 'Przepisz dane z ' : ''}${titleOf(earlier)}`}
            onClick={() => this.selectPIT(earlier)}
          />
        ))}
      </>
    );
  }

  override renderFooter(): ReactNode {
    return (
      <Button className="buttonLightGrey" modifier="quiet" onClick={this.cancel}>
        WPISZĘ DANE RĘCZNIE
      </Button>
    );
  }

  private selectPIT(earlier: AktowkaDBForm): void {
    earlier.copyTo(this.props.dane);
    this.commit();
  }
}

function titleOf({ dataMod, form, year }: AktowkaDBForm): string {
  return `${ZelvoUtils.deklName(form)} za ${year} rok z ${DataFormatter.formatDateTime(dataMod)}`;
}
