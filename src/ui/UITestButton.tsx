import { useState } from 'react';
import { Button } from './Button';

/** A button that shows and hides its neighbour. */
export function UITestButton() {
  const [numClicks, setNumClicks] = useState(0);
  return (
    <>
      <Button modifier="white" onClick={() => setNumClicks(numClicks + 1)}>
        Click ME!
      </Button>
      <Button visible={numClicks % 2 === 1}>Hidden button</Button>
    </>
  );
}
