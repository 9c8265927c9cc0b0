import { type ReactNode, useEffect, useRef } from 'react';
import type { FormViewVO } from '#data/FormViewVO';

/** Lets two fingers zoom the pages. */
export function GestureWrapper({ children, view }: { children: ReactNode; view: FormViewVO }) {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => {
    let isPinching = false;
    const follow = (event: TouchEvent) => {
      const [first, second] = event.touches;
      if (second) {
        const distance = Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY);
        if (isPinching) view.pinchUpdate(distance);
        else view.pinchStart(distance);
        // The browser would zoom the whole application.
        event.preventDefault();
      } else if (isPinching) view.pinchEnd();
      isPinching = Boolean(second);
    };
    const area = element.current!;
    const events = ['touchstart', 'touchmove', 'touchend', 'touchcancel'] as const;
    for (const type of events) area.addEventListener(type, follow, { passive: false });
    return () => {
      for (const type of events) area.removeEventListener(type, follow);
    };
  }, [view]);
  return (
    <div ref={element} className="GestureWrapper">
      {children}
    </div>
  );
}
