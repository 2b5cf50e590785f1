/** The page's column: the display with the screens, above it dialogs, on top the notices. */
export const rootPanel = document.getElementById('root') as HTMLElement;

// Some browsers show what is pressed only where somebody listens for touches.
rootPanel.addEventListener('touchstart', () => {}, { passive: true });
