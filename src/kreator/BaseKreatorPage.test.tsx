import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { FieldTypes } from '#fields/FieldTypes';
import { TextInputField } from '#fields/TextInputField';
import { AppRouter } from '#routing/AppRouter';
import { type } from '#testing/controls';
import { FormErrorVO } from '#ui/FormErrorVO';
import { PopupManager } from '#ui/PopupManager';
import { mount } from '../testing/mount';
import { BaseKreatorController } from './BaseKreatorController';
import { BaseKreatorPage } from './BaseKreatorPage';
import type { FieldRow, PageContent } from './content/PageContent';
import { startLookUps, takeAddress, takeCompany } from './pages/lookUps';
import { ZelvoControllerState } from './ZelvoControllerState';

class Record extends BindableObject {
  nazwa = '';
}

class FormPage extends BaseKreatorPage {
  record = new Record();
  pageError: string | null = null;

  override validate(errors: (FormErrorVO | string)[]): void {
    if (this.pageError) errors.push(new FormErrorVO(this.pageError));
  }

  override renderContent(): ReactNode {
    return (
      <BaseForm ref={this._formRef} data={this.record}>
        <TextInputField name="nazwa" label="Nazwa" required />
      </BaseForm>
    );
  }

  override close(commit = false): void {
    super.close(commit, this.record);
  }
}

let wizard: BaseKreatorController;
const button = (label: string) =>
  [...document.querySelectorAll<HTMLElement>('.page-buttons-inline [role=button]')].find(
    (element) => element.textContent === label,
  );

beforeEach(() => {
  vi.spyOn(FieldTypes, 'getDataProviderByType').mockReturnValue(null);
  wizard = new BaseKreatorController();
  wizard.rok = '2023';
  Object.assign(wizard, {
    listSteps: () => [
      { url: 'start', label: 'Start', comp: FormPage },
      { url: 'wpis', label: 'Wpis', comp: FormPage, modal: true },
    ],
  });
  AppRouter.currentRoute = 'kreator/start';
  wizard.refreshSteps();
  wizard.handleDataChange();
  ZelvoControllerState.kreator = wizard;
  return () => {
    ZelvoControllerState.kreator = null;
    wizard.dispose();
    AppRouter.currentRoute = null;
  };
});

test('Next leads on when the form and the page have nothing to say against it', async () => {
  const goForward = vi.spyOn(wizard, 'goForward').mockImplementation(() => {});
  let page!: FormPage;
  mount(<FormPage kreator={wizard} ref={(next) => void (page = next ?? page)} />);
  expect(button('Cofnij')).toBeUndefined();

  page.commitStep();
  await expect.poll(() => document.querySelector('.errorInfo:not(:empty)')).toBeTruthy();
  expect(document.querySelector('.page-errors')).toBeNull();
  page.record.nazwa = 'Jan';
  page.record.notifyChange('nazwa');
  await expect.poll(() => document.querySelector('input')!.value).toBe('Jan');
  page.pageError = 'Podaj dochód';
  page.commitStep();
  // No field can say it: it is read at the head of the page.
  await expect.poll(() => document.activeElement?.textContent).toBe('Podaj dochód');
  expect(goForward).not.toHaveBeenCalled();

  page.pageError = null;
  page.commitStep();
  await expect.poll(() => goForward.mock.calls.length).toBe(1);
  await expect.poll(() => document.querySelector('.page-errors')).toBeNull();
});

test('fields in a closed group, and those of another record, keep the person on the page like the rest', async () => {
  const goForward = vi.spyOn(wizard, 'goForward').mockImplementation(() => {});
  const rate: FieldRow<any, any> = { name: 'kurs', label: 'Kurs' };
  const other: any = { kurs: -2 };
  class ContentPage extends BaseKreatorPage {
    override readonly content: PageContent<any> = {
      record: 'entry',
      rows: [
        { group: 'Najem', name: 'najem', rows: [{ group: 'Koszty', name: 'koszty', rows: [rate] }] },
        { of: () => other, rows: [rate] },
      ],
    };
  }
  const data = { kurs: -1 };
  Object.assign(wizard, { dane: { Rok: '2023' } });
  let page!: ContentPage;
  mount(<ContentPage kreator={wizard} {...{ data }} ref={(next) => void (page = next ?? page)} />);
  const wrong = () => document.querySelectorAll('.errorInfo:not(:empty)').length;
  expect(document.querySelectorAll('input')).toHaveLength(1);
  page.commitStep();
  await expect.poll(wrong).toBe(2);
  expect(document.querySelectorAll('.groupExpanded')).toHaveLength(2);
  await expect.poll(() => document.activeElement === document.querySelector('input')).toBe(true);
  data.kurs = 1;
  flushSync(() => page.forceUpdate());
  page.commitStep();
  await expect.poll(wrong).toBe(1);
  other.kurs = 2;
  flushSync(() => page.forceUpdate());
  page.commitStep();
  await expect.poll(() => goForward.mock.calls.length).toBe(1);
});

test('a doubt about the same thing is answered once, on whichever page it comes up', async () => {
  const goForward = vi.spyOn(wizard, 'goForward').mockImplementation(() => {});
  const ask = vi.fn(async () => true);
  const about = {};
  Object.assign(wizard, { dane: { Rok: '2023' } });
  const leave = async (id: string) => {
    class ContentPage extends BaseKreatorPage {
      override readonly content: PageContent<any> = { rows: [], remarks: () => [{ id, about, question: id, ask }] };
    }
    let page!: ContentPage;
    mount(<ContentPage kreator={wizard} ref={(next) => void (page = next ?? page)} />);
    goForward.mockClear();
    page.commitStep();
    await expect.poll(() => goForward.mock.calls.length).toBe(1);
  };
  await leave('100 zł?');
  await leave('100 zł?');
  expect(ask.mock.calls).toEqual([['100 zł?']]);
  await leave('200 zł?');
  expect(ask).toHaveBeenCalledTimes(2);
});

test('Back asks before it drops what was typed, also into a record beside the entry', async () => {
  const [data, sums]: any[] = [{}, {}];
  class EntryPage extends BaseKreatorPage {
    override readonly content: PageContent<any> = {
      record: 'entry',
      rows: [{ block: [{ of: () => sums, rows: [{ name: 'kurs', label: 'Kurs' } as FieldRow<any, any>] }] }],
    };
  }
  Object.assign(wizard, { dane: { Rok: '2023' } });
  mount(<PopupManager />);
  PopupManager.instance!.addPopup(<EntryPage kreator={wizard} modal {...{ data }} />, 'wpis');
  const { popoverContainersDict } = PopupManager.instance!;
  await expect.poll(() => popoverContainersDict.wpis).toBeTruthy();
  sums.kurs = 900;
  popoverContainersDict.wpis.handleClose();
  await expect.poll(() => document.querySelector('.overlays')?.textContent).toContain('Czy chcesz je porzucić?');
  expect(PopupManager.instance!.currentPopups).toHaveLength(1);
});

test.each([
  { asked: 'post code', lookUp: takeAddress, service: 'utilsPostCode', typed: { KodPocztowy: '30-001' } },
  { asked: 'NIP', lookUp: takeCompany, service: 'utilsGUS', typed: { NIP: '5260250274' } },
] as const)('Next waits for what a $asked is about to tell', async ({ lookUp, service, typed }) => {
  const goForward = vi.spyOn(wizard, 'goForward').mockImplementation(() => {});
  let tell!: (address: object) => void;
  vi.spyOn(AppService, service).mockReturnValue(new Promise((resolve) => void (tell = resolve)) as never);
  class AddressPage extends BaseKreatorPage {
    override readonly content: PageContent<any> = {
      record: 'entry',
      rows: [{ name: 'Powiat', type: FieldTypes.T, label: 'Powiat', required: true }],
      open: startLookUps,
    };
  }
  Object.assign(wizard, { dane: { Rok: '2023' } });
  const data = { KodKraju: 'PL', KodPocztowy: '', Powiat: '', notifyChange: () => {} };
  let page!: AddressPage;
  mount(<AddressPage kreator={wizard} {...{ data }} ref={(next) => void (page = next ?? page)} />);
  Object.assign(data, typed);
  void lookUp((page as any)._contentContext);
  page.commitStep();
  setTimeout(() => tell({ Powiat: 'Kraków' }), 50);
  await expect.poll(() => goForward.mock.calls.length).toBe(1);
});

test('data left for later hold nobody up, and are no longer left once they are there', async () => {
  const goForward = vi.spyOn(wizard, 'goForward').mockImplementation(() => {});
  let page!: FormPage;
  mount(<FormPage kreator={wizard} ref={(next) => void (page = next ?? page)} />);
  const record = Object.assign(page.record, { _omitValidation: true });
  page.commitStep();
  await expect.poll(() => goForward.mock.calls.length).toBe(1);
  expect(record._omitValidation).toBe(true);
  record.nazwa = 'Jan';
  record.notifyChange('nazwa');
  await expect.poll(() => document.querySelector('input')!.value).toBe('Jan');
  page.commitStep();
  await expect.poll(() => goForward.mock.calls.length).toBe(2);
  expect(record._omitValidation).toBe(false);
});

test('a simple input is kept in the state of its page', async () => {
  class Simple extends BaseKreatorPage<object, { mail: string }> {
    override renderContent(): ReactNode {
      return <input name="mail" value={this.state.mail ?? ''} onChange={this.onFieldChange} />;
    }
  }
  const { host } = mount(<Simple kreator={wizard} />);
  type(host.querySelector('input')!, 'jan@example.pl');
  await expect.poll(() => host.querySelector('input')!.value).toBe('jan@example.pl');
});

test('while a computation runs the page shows it and takes nothing in', async () => {
  mount(<FormPage kreator={wizard} />);
  const input = document.querySelector('input')!;
  const type = () => input.dispatchEvent(new InputEvent('beforeinput', { bubbles: true, cancelable: true, data: 'a' }));
  expect(type()).toBe(true);

  wizard.workingHard = true;
  await expect.poll(() => button('Dalej')!.getAttribute('aria-disabled')).toBe('true');
  expect(document.querySelector('.section-overlay.loading')).not.toBeNull();
  expect(type()).toBe(false);

  wizard.workingHard = false;
  await expect.poll(() => button('Dalej')!.getAttribute('aria-disabled')).toBeNull();
  expect(type()).toBe(true);
});

test('content that fails leaves the buttons, and a return of an earlier year is marked', () => {
  class Broken extends BaseKreatorPage {
    override renderContent(): ReactNode {
      throw new Error('broken');
    }
  }
  wizard.rok = '2022';
  mount(<Broken kreator={wizard} />);
  const text = document.querySelector('.center-content')!.textContent;
  expect(text).toContain('Niepoprawna zawartość strony kreatora');
  expect(text).toContain('Archiwalna deklaracja PIT za 2022');
  expect(button('Dalej')).toBeDefined();
});

describe('a modal step', () => {
  const onClose = vi.fn();

  beforeEach(async () => {
    onClose.mockReset();
    mount(<PopupManager />);
    wizard.goToStepUrl('wpis', false, onClose);
    await expect.poll(() => button('Zapisz')).toBeDefined();
  });

  const enter = () => type(document.querySelector('input')!, 'Jan');
  const save = () => {
    enter();
    button('Zapisz')!.click();
  };
  const goBack = () => PopupManager.instance!.removeLastPopup();

  test.each<[string, () => void, boolean, string]>([
    ['is saved by its button', save, true, 'Jan'],
    ['is cancelled by its button', () => button('Anuluj')!.click(), false, ''],
    ['is cancelled by Back in the browser', goBack, false, ''],
  ])('%s', async (_name, leave, commit, nazwa) => {
    leave();
    await expect.poll(() => onClose.mock.calls.length).toBe(1);
    expect(onClose).toHaveBeenCalledWith(commit, expect.objectContaining({ nazwa }), null);
    expect(wizard.currentStep!.url).toBe('start');
    await expect.poll(() => document.querySelector('.FormPage')).toBeNull();
  });

  test.each<[string, () => void]>([
    ['its button', () => button('Anuluj')!.click()],
    ['Back in the browser', goBack],
  ])('that is cancelled by %s writes nothing into what was given back', async (_name, leave) => {
    enter();
    let record!: Record;
    onClose.mockImplementation((_commit, data) => {
      record = data;
      record.nazwa = 'Anna';
      // As a computation does.
      (document.activeElement as HTMLElement).blur();
    });
    leave();
    await expect.poll(() => document.querySelector('.FormPage')).toBeNull();
    expect(record.nazwa).toBe('Anna');
  });
});
