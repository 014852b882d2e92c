import { type ClipboardEvent, type CSSProperties, useEffectEvent, useLayoutEffect, useRef } from 'react';

import { type HtmlEditorProps, SEEN_ELEMENTS } from './types';

const LOOK: CSSProperties = {
  flex: 1,
  minHeight: 0,
  padding: 10,
  overflow: 'auto',
  overflowWrap: 'anywhere',
  // Keeps the content from being drawn outside the editor.
  contain: 'strict',
  outline: 'none',
  font: '16px/20px -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif',
};

const read = (editor: HTMLElement) =>
  editor.textContent?.trim() || editor.querySelector(SEEN_ELEMENTS) ? editor.innerHTML : '';

export function HtmlEditor({ label, initialHtml, sanitize, onChange, onBlur, disabled, autoFocus }: HtmlEditorProps) {
  const editor = useRef<HTMLDivElement>(null);

  const begin = useEffectEvent(() => {
    if (!editor.current) return;
    editor.current.innerHTML = sanitize(initialHtml);
    if (autoFocus) editor.current.focus({ preventScroll: true });
  });
  useLayoutEffect(() => begin(), []);

  // Pasting goes through a browser command, because only commands can be undone.
  const paste = (event: ClipboardEvent) => {
    event.preventDefault();
    const html = event.clipboardData.getData('text/html');
    if (html) document.execCommand('insertHTML', false, sanitize(html));
    else document.execCommand('insertText', false, event.clipboardData.getData('text/plain'));
    // When the content ends with an empty element, Chromium puts the caret behind the editor and typing stops.
    const selection = getSelection();
    if (!selection || event.currentTarget.contains(selection.anchorNode)) return;
    selection.selectAllChildren(event.currentTarget);
    selection.collapseToEnd();
  };

  return (
    <div
      ref={editor}
      role="textbox"
      aria-label={label}
      aria-multiline
      aria-readonly={disabled}
      contentEditable={!disabled}
      onInput={({ currentTarget }) => onChange(read(currentTarget))}
      onPaste={paste}
      onDrop={(event) => event.preventDefault()}
      // A pressed link in a disabled editor would replace the app's page.
      onClick={(event) => event.preventDefault()}
      onBlur={onBlur}
      style={LOOK}
    />
  );
}
