/** The pictures of cards, as width by height. */
export const CARD_SHAPES = { portrait: 0.67, square: 1, thumb: 16 / 9 };

export type CardShape = keyof typeof CARD_SHAPES;
