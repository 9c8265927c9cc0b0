import type { ReactNode } from 'react';
import { BindableObject } from '#data/BindableObject';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import { BaseForm } from '#fields/BaseForm';
import { CheckBoxField } from '#fields/CheckBoxField';
import { SelectRadioField } from '#fields/SelectRadioField';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Dialog } from '#ui/Dialog';

/** Asks who holds the Large Family Card, which brings the refund sooner. */
export class KreatorKDRDialog extends Dialog<{ dane: DaneKreatora }> {
  override getInitialState() {
    const { kdr } = this.props.dane;
    return {
      ...super.getInitialState(),
      title: 'Przyspieszenie zwrotu podatku',
      data: Object.assign(new BindableObject(), { kdr: this.isJoint ? kdr : kdr === 1 }),
    };
  }

  private get isJoint(): boolean {
    return this.props.dane.rozliczenieZMalzonkiem();
  }

  override renderContent(): ReactNode {
    const { malzonekDane, podatnikDane } = this.props.dane;
    const holders = [
      { id: 1, label: labelOf('Podatnik', podatnikDane) },
      { id: 2, label: labelOf('Małżonek', malzonekDane) },
      { id: 3, label: 'Podatnik i małżonek' },
      { id: 0, label: 'Żaden z małżonków nie posiada Karty Dużej Rodziny' },
    ];
    return (
      <>
        <p>
          <b>Posiadając i uzupełniając informacje dotyczące Karty Dużej Rodziny, skracasz czas zwrotu podatku do 30 dni.</b>
        </p>
        <BaseForm data={this.state.data}>
          {this.isJoint ? (
            <SelectRadioField
              name="kdr"
              label="Osoba posiadająca ważną Kartę Dużej Rodziny"
              required
              allow0
              dataProvider={holders}
            />
          ) : (
            <CheckBoxField name="kdr" label="Posiadam Kartę Dużej Rodziny" />
          )}
        </BaseForm>
      </>
    );
  }

  override commit(): void {
    const { dane } = this.props;
    dane.kdr = Number(this.state.data.kdr);
    // The pages of the persons show it, too.
    dane.podatnikDane.kdr = Boolean(dane.kdr & 1);
    dane.malzonekDane.kdr = Boolean(dane.kdr & 2);
    dane.notifyChange('kdr');
    super.commit();
  }
}

function labelOf(role: string, { nazwisko, pierwszeImie }: DBPersonCompany): string {
  return nazwisko && pierwszeImie ? `${role} - ${pierwszeImie} ${nazwisko}` : role;
}
