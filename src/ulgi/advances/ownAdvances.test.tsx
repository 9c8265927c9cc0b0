import { expect, test, vi } from 'vitest';
import { registerFields } from '#fields/registerFields';
import { ContentContext } from '#kreator/content/ContentContext';
import { ContentForm } from '#kreator/content/ContentForm';
import { DaneKreatora } from '#pit/DaneKreatora';
import { control, type } from '#testing/controls';
import { mount } from '../../testing/mount';
import { ownAdvancesDue } from './DZaliczkiNalezneSamodzielnePodatnik';

test('a typed zero says that no advance was paid', () => {
  registerFields();
  const dane = new DaneKreatora('2023', 1, true);
  const { sumyPodatnik: sumy } = dane;
  const page = new ContentContext({ dane, sumy } as never, sumy, 'podatnik', { disposed: false, forceUpdate: vi.fn() });
  mount(<ContentForm ref={null} content={ownAdvancesDue} page={page} />);
  type(control('Suma zaliczek'), '0');
  expect(sumy.zap_zalSam_format_zero).toBe(1);
  type(control('Suma zaliczek'), '');
  expect(sumy.zap_zalSam_format_zero).toBeUndefined();
});
