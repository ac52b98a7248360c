/*
 * Gives withWholeCells two lines of running text above a table of three rows, and checks the texts
 * and heights that come back.
 */
import { withWholeCells } from './cells';

const piece = (left: number, base: number, text: string) => ({
  text,
  left,
  base,
  right: left + 5 * text.length,
  size: 11,
});

test('cells of several lines are put together, and text beside a table is left alone', () => {
  const above = [piece(74, 475, 'Two ways into'), piece(74, 460, 'a cell')];
  const table = [
    ...[piece(74, 441, 'Process'), piece(148, 441, 'Direction')],
    ...[piece(74, 412, 'Diffusion'), piece(148, 419, 'down the'), piece(148, 405, 'gradient')],
    ...[piece(74, 383, 'Active'), piece(74, 369, 'transport'), piece(148, 376, 'against it')],
  ];
  // A row takes the base of its highest piece: 'Diffusion' moves from 412 to 419, where 'down the'
  // stands.
  expect(withWholeCells([...above, ...table]).map(({ text, base }) => [text, base])).toEqual([
    ['Two ways into', 475],
    ['a cell', 460],
    ['Process', 441],
    ['Direction', 441],
    ['Diffusion', 419],
    ['down the gradient', 419],
    ['Active transport', 383],
    ['against it', 383],
  ]);
});
