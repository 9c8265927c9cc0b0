import type { ReactNode } from 'react';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Markup } from '#ui/Markup';
import { format } from '#util/format';

/** Tells that the forms of the coming tax year are a preview. */
export class KreatorSymulatorDialog extends Dialog<{ rok: string }> {
  static override defaultProps = { ...Dialog.defaultProps, title: T.information };

  override renderContent(): ReactNode {
    return <Markup html={format(T.symulatorDialog, this.props.rok, Number(this.props.rok) + 1)} />;
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <Button className="buttonLightGrey" modifier="quiet" onClick={this.zamknijNiePokazuj}>
          Nie pokazuj więcej
        </Button>
        <Button modifier="quiet" onClick={this.cancel}>
          Sprawdź rok {this.props.rok}
        </Button>
      </>
    );
  }

  private readonly zamknijNiePokazuj = (): void => {
    SettingsModel.setProperty(SettingsModel.SYMULATOR_START_DIALOG, true);
    this.cancel();
  };
}
