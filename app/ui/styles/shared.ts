/** Values that the three style sheets share. */
export const WHITE = '#ffffff';
export const BLACK = '#000000';
export const PALE_GREY = '#f2f2f2';
export const BORDER_GREY = '#dcdfe6';
export const DISABLED_GREY = '#d0d0d0';
export const TEXT_GREY = '#606060';

/** The smallest side of a touch area. */
export const TOUCH_SIZE = 44;

export const fill = { flex: 1 } as const;
export const row = { flexDirection: 'row' } as const;
export const column = { flexDirection: 'column' } as const;
export const middle = { alignItems: 'center', justifyContent: 'center' } as const;
export const whole = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;
export const card = { backgroundColor: WHITE, borderRadius: 10 } as const;

export function shadow(opacity: number, radius: number, sideways: number, down: number, elevation: number) {
  return {
    shadowColor: BLACK,
    shadowOpacity: opacity,
    shadowRadius: radius,
    shadowOffset: { width: sideways, height: down },
    elevation,
  };
}
