import type { ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { FieldTypes } from '#fields/FieldTypes';
import { TextInputField } from '#fields/TextInputField';
import type { FaultVO } from '#lib/FaultVO';
import { ZelvoService } from '#model/ZelvoService';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { safeParseInt } from '#util/conversions';
import { DataFormatter } from '#util/DataFormatter';

/** Asks for the KRS number of an organisation; its owner gets only one that the server has found right. */
export class KreatorOPPCustomDialog extends Dialog {
  static override defaultProps = { ...Dialog.defaultProps, closable: false, hasFooter: false };

  private readonly oppData = Object.assign(new BindableObject(), { krs: '' });

  override getResult(): string {
    return this.oppData.krs;
  }

  override renderContent(): ReactNode {
    return (
      <>
        <BaseForm data={this.oppData} onSubmit={this.zapisz}>
          <TextInputField name="krs" type={FieldTypes.KRS} label="Wpisz numer KRS" />
        </BaseForm>
        <div className="buttonsBottomGroupRight">
          <Button modifier="quiet" onClick={this.cancel}>
            {T.cancel}
          </Button>
          <Button modifier="quiet" onClick={this.zapisz}>
            {T.dialogSave}
          </Button>
        </div>
      </>
    );
  }

  readonly zapisz = async (): Promise<void> => {
    const number = safeParseInt(this.oppData.krs);
    if (number <= 0) {
      refuse('Podano błędny numer KRS', T.error);
      return;
    }
    const krs = String(number).padStart(10, '0');
    try {
      const { msg, status } = await ZelvoService.zelvoCheckOPP(krs);
      if (status === 0) {
        this.oppData.krs = krs;
        this.commit();
      } else {
        refuse(DataFormatter.clearBR(msg), 'Błędny numer KRS');
      }
    } catch (fault) {
      ActionCommands.handleServiceFault(fault as FaultVO);
    }
  };
}

function refuse(message: string, header: string): void {
  Dialogs.alert(message, { title: header, ok: T.rozumiem, html: true, style: MessageStyle.STYLE_ERROR });
}
