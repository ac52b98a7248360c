import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

/** The middle of a picture as a square, at most `size` pixels a side; answers its address. */
export async function cropToSquare(uri: string, size: number): Promise<string> {
  const { width, height } = await ImageManipulator.manipulate(uri).renderAsync();
  const side = Math.min(width, height);
  const square = ImageManipulator.manipulate(uri).crop({
    originX: Math.floor((width - side) / 2),
    originY: Math.floor((height - side) / 2),
    width: side,
    height: side,
  });
  if (side > size) square.resize({ width: size, height: size });
  const cut = await square.renderAsync();
  return (await cut.saveAsync({ format: SaveFormat.JPEG, compress: 0.92 })).uri;
}
