import type { ReactNode } from 'react';
import type { AktowkaDBForm } from '#model/AktowkaDBForm';
import type { AktowkaDBPersonCompany } from '#model/AktowkaDBPersonCompany';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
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
    return (
      <InlineNotifyItem>
        Wykryliśmy, że masz już wypełnione deklaracje. Wybierz z jakiej deklaracji chcesz przenieść dane. W przeciwnym wypadku
        możesz wpisać wszystkie dane ręcznie.
      </InlineNotifyItem>
    );
  }

  override renderFooter(): ReactNode {
    const { earlierReturns }: AktowkaDBPersonCompany = this.props.data;
    return (
      <>
        {earlierReturns.map((earlier) => (
          <Button key={earlier.form} modifier="quiet" onClick={() => this.selectPIT(earlier)}>
            <Icon icon={Icons.DUPLICATE} size={24} />
            {Config.isTablet() && 'Przepisz dane z '}
            {ZelvoUtils.deklName(earlier.form)} z {DataFormatter.formatDateTime(earlier.dataMod)}
          </Button>
        ))}
        <Button className="buttonLightGrey" modifier="quiet" onClick={this.cancel}>
          WPISZĘ DANE RĘCZNIE
        </Button>
      </>
    );
  }

  private selectPIT(earlier: AktowkaDBForm): void {
    earlier.copyTo(this.props.dane);
    this.commit();
  }
}
