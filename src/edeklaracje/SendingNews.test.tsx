import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { SimpleCollection } from '#data/SimpleCollection';
import { documentOf, openDevice } from '#documents/testing';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import { mount } from '#testing/mount';
import { SendingNews } from './SendingNews';
import { addDelivery } from './settleDeliveries';

test('the news of a return names its own year, and when its receipt came', async () => {
  const service = openDevice();
  const [late, toZus] = [documentOf(), documentOf()];
  late.title = 'Korekta';
  late.extraData!.Rok = '2022';
  addDelivery(late, Object.assign(new EdeklaracjeHistoryRecord(), { dateSend: new Date('2024-02-14T10:00:00') }), 'a1');
  const answered = { status: 200, dateReceive: new Date('2024-02-14T18:30:00') };
  toZus.meta_header.edekl = Object.assign(new EdeklaracjaStatus(), answered);
  service.dbFormularze = new SimpleCollection([late, toZus]);
  mount(<SendingNews />);
  await expect.element(page.getByText('Korekta za 2022 rok: w drodze do urzędu')).toBeVisible();
  await expect.element(page.getByText('Potwierdzenie odebrane: 2024-02-14 18:30')).toBeVisible();
});
