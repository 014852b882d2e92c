import { IconAbstract, type IconProps, type SvgPath } from '@/ui/icons/IconAbstract';

const DISC = { d: 'M17.9 1a16.9 16.9 0 1 1 0 33.8a16.9 16.9 0 1 1 0-33.8Z' };
const mark = (d: string) => ({ d, fill: 'none', stroke: '#ffffff', strokeWidth: 3.6 });

const ICONS = {
  importanceHaute: { viewBox: '0 0 35.81 35.78', path: [DISC, mark('M17.9 8.5V20.3M17.9 26.6V26.7')] },
  importanceQuestion: {
    viewBox: '0 0 35.78 35.79',
    path: [DISC, mark('M12.6 13.6a5.3 5.3 0 1 1 8.2 4.5c-2 1.3-2.9 2-2.9 4M17.9 27.4V27.5')],
  },
} satisfies Record<string, SvgPath>;

interface IconRedigerMessageProps extends IconProps {
  name: keyof typeof ICONS;
}

/** The icon for an important message or for a question. */
export function IconRedigerMessage(props: IconRedigerMessageProps) {
  return <IconAbstract {...props} svgPath={ICONS[props.name]} />;
}
