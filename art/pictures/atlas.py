"""Where the sprites go, and what the game must know about each: how it stretches and how far it reaches over its widget."""
import json
import math
from pathlib import Path

from .canvas import Canvas

PIXELS_PER_UNIT = 1.5
ART = Path(__file__).resolve().parents[2] / "content" / "art"


def even(number):
    """Up to the next even unit, which is a whole number of pixels."""
    return math.ceil(number / 2 - 1e-6) * 2


def four(value):
    """left, bottom, right, top from one number or from four."""
    return (value,) * 4 if isinstance(value, (int, float)) else tuple(value)


def picture(path, width, height, draw, pixels_per_unit=1.0):
    """A picture that the game loads by its path."""
    canvas = Canvas(width, height, pixels_per_unit)
    draw(canvas)
    canvas.save(ART / f"{path}.png")


class Atlas:
    """Draws sprites by name. All measures of the caller are screen units; the files state pixels."""

    def __init__(self):
        self.slices = {}
        self.overhang = {}
        self.names = []

    def sprite(self, group, name, width, height, draw, overhang=0, corner=None):
        """`draw` gets a canvas whose origin is the upper left corner of the widget's own box of width x height.
        `overhang`: how far outline, lip and shadow reach beyond that box. `corner`: what must not stretch inside the box."""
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
    """One row a line, sorted, so that changes are easy to read."""
    lines = [f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in sorted(rows.items())]
    path.write_text("{\n" + ",\n".join(lines) + "\n}\n")
