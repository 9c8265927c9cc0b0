import { expect, test } from 'vitest';
import { mount } from '../testing/mount';
import { Splitter } from './Splitter';

test('a drawer at the right edge is drawn in from there', async () => {
  const { host } = mount(
    <Splitter drawer="Szczegóły" mode="collapse" side="right" isOpen={false} swipable>
      Lista
    </Splitter>,
  );
  const content = host.querySelector('.splitter-content')!;
  const drawer = host.querySelector<HTMLElement>('.splitter-drawer')!;
  expect([drawer.style.right, drawer.inert]).toEqual(['-310px', true]);
  const touch = (clientX: number) => [new Touch({ identifier: 1, target: content, clientX })];
  content.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches: touch(window.innerWidth - 5) }));
  content.dispatchEvent(new TouchEvent('touchend', { bubbles: true, changedTouches: touch(10) }));
  await expect.poll(() => [drawer.style.right, drawer.inert]).toEqual(['0px', false]);
});

test('a drawer that comes to lie over the page takes the focus, but not from a dialog', async () => {
  const draw = (mode: 'split' | 'collapse') => (
    <>
      <Splitter drawer={<button type="button">Menu</button>} mode={mode} isOpen>
        <input />
      </Splitter>
      <div className="kavelui-PopoverContainer">
        <input />
      </div>
    </>
  );
  const { host, render } = mount(draw('split'));
  const [ofPage, ofDialog] = host.querySelectorAll('input');
  const narrow = async (field: HTMLInputElement) => {
    render(draw('split'));
    field.focus();
    render(draw('collapse'));
    await expect.poll(() => host.querySelector('.splitter-mask')).not.toBeNull();
    return document.activeElement === field;
  };
  expect(await narrow(ofDialog)).toBe(true);
  expect(await narrow(ofPage)).toBe(false);
});
