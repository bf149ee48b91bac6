const MAX_WIDTH = 1080;
const QUALITY = 0.72;

function decode(file: Blob): Promise<HTMLImageElement> {
  const address = URL.createObjectURL(file);
  const image = new Image();
  image.src = address;
  return image
    .decode()
    .then(() => image)
    .finally(() => URL.revokeObjectURL(address));
}

/** A chosen picture as a JPEG that is small enough to send; null when it can't be read. */
export async function fbCompress(file: Blob): Promise<string | null> {
  try {
    const image = await decode(file);
    const width = image.naturalWidth || MAX_WIDTH;
    const height = image.naturalHeight || MAX_WIDTH;
    const scale = Math.min(1, MAX_WIDTH / width);
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(width * scale);
    canvas.height = Math.max(1, Math.round(height * scale));
    const pen = canvas.getContext('2d')!;
    // JPEG knows no transparency: without a ground it would turn black.
    pen.fillStyle = 'white';
    pen.fillRect(0, 0, canvas.width, canvas.height);
    pen.drawImage(image, 0, 0, canvas.width, canvas.height);
    const picture = canvas.toDataURL('image/jpeg', QUALITY);
    return picture.startsWith('data:image/jpeg') ? picture : null;
  } catch {
    return null;
  }
}
