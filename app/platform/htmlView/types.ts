/** A page that is only read: it runs no script and leads nowhere. It fills the free room and scrolls by itself. */
export interface HtmlViewProps {
  /** What it shows, for whoever can't see it. */
  label: string;
  /** A whole page, with a `<head>`. */
  html: string;
  /** Hears of http, https, mailto and tel links only. */
  onLinkPress: (address: string) => void;
}
