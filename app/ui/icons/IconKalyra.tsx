import { IconAbstract, type IconProps } from './IconAbstract';
import { CIRCLES, PATHS, TEXTS } from './kalyraIcons';

/** The icons of the inbox's boxes, of the drawer and of the menu for new messages, by name. */
export function IconKalyra(props: IconProps) {
  const { name } = props;
  return <IconAbstract {...props} svgPath={PATHS[name]} svgCircle={CIRCLES[name]} svgText={TEXTS[name]} />;
}
