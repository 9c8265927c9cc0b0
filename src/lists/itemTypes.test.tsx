import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AppController } from '#actions/AppController';
import { openDevice } from '#documents/testing';
import { DBFormDef } from '#model/DBFormDef';
import { addProfile } from '#testing/addProfile';
import { applyStyles } from '#testing/applyStyles';
import { mount } from '#testing/mount';
import { BaseItemDef } from './BaseItemDef';
import { ElementsList } from './ElementsList';
import { ItemDefinitions } from './ItemDefinitions';
import { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { registerItemTypes } from './registerItemTypes';

beforeEach(async () => {
  applyStyles();
  await page.viewport(900, 700);
  onTestFinished(() => page.viewport(414, 896));
  registerItemTypes();
});

test('a list leads to the documents of a profile, and begins a form of the catalogue', async () => {
  const run = vi.spyOn(AppController, 'handleAction').mockReturnValue(undefined);
  const profile = addProfile(openDevice(), 'Anna');
  const formDef = Object.assign(new DBFormDef(), { id: '7', title: 'PCC-3 (6)' });
  const displaySettings = Object.assign(new ListDisplaySettingsVO(), { displayColumns: ['title', 'dataMod$title'] });
  mount(
    <div style={{ height: 300 }}>
      <ElementsList dataProvider={{ source: [profile, formDef] }} displaySettings={displaySettings} />
    </div>,
  );
  await userEvent.click(page.getByRole('button', { name: 'Anna' }));
  expect(run.mock.lastCall![0]).toMatchObject({ data: profile, redirect: true });
  await userEvent.dblClick(page.getByRole('row', { name: 'PCC-3 (6)' }));
  expect(run.mock.lastCall![0]).toMatchObject({ formDef });
});

test('another edition brings its own kinds and columns; a list changes copies of them alone', () => {
  const [form, , profile] = ItemDefinitions.TYPES;
  class OwnDef extends BaseItemDef {
    override id = 'Own';
  }
  ItemDefinitions.addType(new OwnDef());
  const own = new OwnDef();
  ItemDefinitions.addType(own);
  ItemDefinitions.removeTypeById('DBFormDef');
  expect(ItemDefinitions.TYPES).toEqual([form, profile, own]);

  own.registerColumn('amount', 'Kwota', { summary: true });
  const [column] = ItemDefinitions.getColumnDefs(['amount']);
  column.width = 7;
  expect(ItemDefinitions.getColumnDefs(['amount', 'nothing'])).toMatchObject([{ headerTitle: 'Kwota', width: 0, summary: true }]);
});
