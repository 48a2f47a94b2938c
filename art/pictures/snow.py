"""Snow with light and shade, as soft as a model: a snowball, and the heap that is left of it. Reward videos show both."""
import numpy as np
from PIL import Image, ImageFilter

from .atlas import ART
from .palette import rgb

FINE, LINE = 3, 6  # supersampling factor, and width of the outline
LIGHT = np.array([-0.5, -0.66, 0.56])  # from the upper left and the front
TONES = ((0.2, "#8F97DA"), (0.5, "#B4BEF2"), (0.68, "#DCE6FF"), (0.84, "white"), (1, "white"))

# Lumps of the heap: x, y and radius in the picture's units, and how far each stands in front.
HEAP = ((250, 168, 130, 0), (142, 232, 96, 8), (366, 226, 98, 8), (62, 286, 50, 30), (448, 286, 52, 30))
HEAP += ((196, 290, 62, 100), (318, 296, 58, 104), (262, 232, 44, 112), (120, 304, 40, 84), (396, 306, 38, 88), (258, 330, 50, 90))


def build(_):
    save("SnowHeap", 510, 330, HEAP, floor=322)
    save("Snowball", 240, 240, ((120, 120, 114, 0),))


def save(name, width, height, lumps, floor=None):
    """Draw lumps of snow and save the picture. floor: the height at which the heap ends, with a flat lower edge."""
    y, x = np.mgrid[0 : height * FINE, 0 : width * FINE] / FINE
    depth = np.full(x.shape, -1e3)
    for at_x, at_y, radius, front in lumps:
        left = radius**2 - (x - at_x) ** 2 - (y - at_y) ** 2
        depth = merged(depth, np.where(left > 0, front + np.sqrt(np.clip(left, 0, None)), -1e3), 18)
    inside = np.asarray(Image.fromarray(np.uint8(depth > -500) * 255).filter(ImageFilter.GaussianBlur(9 * FINE))) > 127
    if floor is not None:
        inside &= y < floor - 14 * np.abs(x / width * 2 - 1) ** 2
    soft = blurred(np.clip(depth, 0, None), 5)
    slope_y, slope_x = np.gradient(soft * FINE)
    normal = np.stack([-slope_x, -slope_y, np.ones_like(x)], -1)
    normal /= np.linalg.norm(normal, axis=-1, keepdims=True)
    bright = np.clip(0.5 + 0.5 * (normal @ (LIGHT / np.linalg.norm(LIGHT))), 0, 1)
    steps = [step for step, _ in TONES]
    colour = np.stack([np.interp(bright, steps, [rgb(tone)[channel] for _, tone in TONES]) for channel in range(3)], -1)

    shape = Image.fromarray(np.uint8(inside) * 255)
    core = np.asarray(shape.filter(ImageFilter.GaussianBlur(LINE * FINE / 2))) > 215  # the part inside the outline
    colour[~core] = rgb("ink")
    picture = Image.fromarray(np.uint8(np.dstack([colour, inside]) * 255), "RGBA")
    picture.resize((width, height), Image.LANCZOS).save(ART / "Texture" / "Effect" / f"{name}.png", optimize=True)


def merged(one, other, width):
    """Return the nearer of two surfaces, with a soft transition between them."""
    near = np.clip(0.5 + 0.5 * (one - other) / width, 0, 1)
    return other + (one - other) * near + width * near * (1 - near)


def blurred(field, radius):
    """Blur a field by averaging over strips, three times in each direction."""
    for _ in range(3):
        for axis in (0, 1):
            padded = np.pad(field, [(radius + 1, radius) if side == axis else (0, 0) for side in (0, 1)], mode="edge")
            sums = padded.cumsum(axis)
            field = (np.roll(sums, -2 * radius - 1, axis) - sums).take(range(field.shape[axis]), axis) / (2 * radius + 1)
    return field
