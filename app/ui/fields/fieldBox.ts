/**
 * For the view that draws a box around a text field and its icons. In a browser the focus frame then surrounds the whole
 * box: `public/index.html` draws it, because React Native has no style for that.
 */
export const fieldBox = { dataSet: { box: 'field' } };
