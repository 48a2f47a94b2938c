"""Output of pictures and sprites, with data on how sprites stretch and how far they extend beyond their widgets."""
import json
import math
from pathlib import Path

from .canvas import Canvas

PIXELS_PER_UNIT = 1.5
ART = Path(__file__).resolve().parents[2] / "content" / "art"


def even(number):
    """Round up to an even number of units, which is a whole number of pixels."""
    return math.ceil(number / 2 - 1e-6) * 2


def four(value):
    """Return left, bottom, right and top from one number or from four."""
    return (value,) * 4 if isinstance(value, (int, float)) else tuple(value)


def picture(path, width, height, draw, pixels_per_unit=1.0):
    """Draw a picture that the game loads by its path."""
    canvas = Canvas(width, height, pixels_per_unit)
    draw(canvas)
    canvas.save(ART / f"{path}.png")


class Atlas:
    """The sprites of the game. Callers use screen units, and the files contain pixels."""

    def __init__(self):
        self.slices = {}
        self.overhang = {}
        self.names = []

    def sprite(self, group, name, width, height, draw, overhang=0, corner=None):
        """Draw a sprite.

        The canvas has its origin in the upper left corner of the widget, which measures width x height.
        overhang: how far outline, lip and shadow extend beyond the widget. corner: the parts of the widget that don't stretch.
        """
        left, bottom, right, top = (even(side) for side in four(overhang))
        canvas = Canvas(even(width) + left + right, even(height) + top + bottom, PIXELS_PER_UNIT, (left, top))
        draw(canvas)
        canvas.save(ART / "Sprite" / group / f"{name}.png")
        self.names.append(name)
        if any((left, bottom, right, top)):
            self.overhang[name] = [round(side * PIXELS_PER_UNIT) for side in (left, bottom, right, top)]
        if corner is not None:
            inner = four(corner)
            self.slices[name] = [round(even(side + edge) * PIXELS_PER_UNIT) for side, edge in zip(inner, (left, bottom, right, top))]

    def write_index(self):
        folder = ART / "Sprite"
        doubled = {name for name in self.names if self.names.count(name) > 1}
        assert not doubled, f"sprites drawn twice: {sorted(doubled)}"
        write_rows(folder / "slices.json", self.slices)
        write_rows(folder / "overhang.json", {"pixelsPerUnit": PIXELS_PER_UNIT, **self.overhang})


def write_rows(path, rows):
    """Write sorted JSON with one row per line, which keeps diffs readable."""
    lines = [f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in sorted(rows.items())]
    path.write_text("{\n" + ",\n".join(lines) + "\n}\n")
