/** Shows a page for reading only: it runs no script and follows no link. It fills the free room and scrolls. */
export interface HtmlViewProps {
  /** Describes the content to a screen reader. */
  label: string;
  /** A whole page, with a `<head>`. */
  html: string;
  /** Called for http, https, mailto and tel links only. */
  onLinkPress: (address: string) => void;
}
