import type { ReactNode } from 'react';

import { PHONE_FRAME } from '../theme/applicationWindow.web';
import { colors } from '../theme/theme';

// The page's body is the frame, so that dialogs, which are attached beside the application, are inside it too.
// `contain` makes fixed layers stay within it.
const FRAME_STYLE = `
@media (min-width: ${PHONE_FRAME.widestPhone + 1}px) {
  html { align-items: center; background: ${colors.secondary.s200}; display: flex; justify-content: center; }
  html body {
    background: ${colors.background.b0}; border-radius: 24px; contain: layout paint;
    height: min(100%, ${PHONE_FRAME.height}px); margin: 0; width: ${PHONE_FRAME.width}px;
  }
}`;

export function PhoneFrame({ children }: { children: ReactNode }) {
  return (
    <>
      <style href="phone-frame" precedence="default">
        {FRAME_STYLE}
      </style>
      {children}
    </>
  );
}
