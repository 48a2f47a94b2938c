"""A transparent canvas, measured in units of the 1600 x 900 screen, with y pointing down."""
import math
import re
from contextlib import contextmanager

import cairo
import numpy as np
from PIL import Image

from .palette import rgb

OVERSAMPLING = 3
PATH_STEP = re.compile(r"[MLCQAZ]|-?\d*\.?\d+(?:e-?\d+)?")
NUMBERS_OF = {"M": 2, "L": 2, "C": 6, "Q": 4, "A": 5, "Z": 0}


class Canvas:
    def __init__(self, width, height, pixels_per_unit=1.5, origin=(0, 0)):
        self.pixels_per_unit = pixels_per_unit
        self.size = round(width * pixels_per_unit), round(height * pixels_per_unit)
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, *(side * OVERSAMPLING for side in self.size))
        self.pen = cairo.Context(self.surface)
        self.pen.set_antialias(cairo.ANTIALIAS_BEST)
        self.pen.set_line_cap(cairo.LINE_CAP_ROUND)
        self.pen.set_line_join(cairo.LINE_JOIN_ROUND)
        self.pen.scale(pixels_per_unit * OVERSAMPLING, pixels_per_unit * OVERSAMPLING)
        self.pen.translate(*origin)

    # ---- shapes, which replace the current path

    def box(self, x, y, width, height, radius=0):
        radius = max(0, min(radius, width / 2, height / 2))
        self.pen.new_path()
        if radius == 0:
            self.pen.rectangle(x, y, width, height)
            return self
        for corner_x, corner_y, turn in (
            (x + width - radius, y + radius, -90),
            (x + width - radius, y + height - radius, 0),
            (x + radius, y + height - radius, 90),
            (x + radius, y + radius, 180),
        ):
            self.pen.arc(corner_x, corner_y, radius, math.radians(turn), math.radians(turn + 90))
        self.pen.close_path()
        return self

    def circle(self, x, y, radius):
        self.pen.new_path()
        self.pen.arc(x, y, radius, 0, 2 * math.pi)
        self.pen.close_path()
        return self

    def arc(self, x, y, radius, start, end):
        """Begin an open arc, in degrees clockwise from the right."""
        self.pen.new_path()
        self.pen.arc(x, y, radius, math.radians(start), math.radians(end))
        return self

    def polygon(self, points):
        self.pen.new_path()
        for point in points:
            self.pen.line_to(*point)
        self.pen.close_path()
        return self

    def line(self, *points):
        self.pen.new_path()
        for point in points:
            self.pen.line_to(*point)
        return self

    def path(self, steps, x=0, y=0, size=1, mirror=False):
        """Begin a path from text commands. M, L, C, Q and Z work as in SVG. "A x y radius from to" adds an arc in degrees."""
        self.pen.new_path()
        words = PATH_STEP.findall(steps)
        across = -size if mirror else size
        i = 0
        while i < len(words):
            kind = words[i]
            numbers = [float(word) for word in words[i + 1 : i + 1 + NUMBERS_OF[kind]]]
            i += 1 + len(numbers)
            if kind == "Z":
                self.pen.close_path()
                continue
            if kind == "A":
                centre_x, centre_y, radius, start, end = numbers
                turn = self.pen.arc if end > start else self.pen.arc_negative
                turn(x + centre_x * across, y + centre_y * size, radius * size, math.radians(start), math.radians(end))
                continue
            points = [(x + numbers[k] * across, y + numbers[k + 1] * size) for k in range(0, len(numbers), 2)]
            if kind == "M":
                self.pen.move_to(*points[0])
            elif kind == "L":
                self.pen.line_to(*points[0])
            elif kind == "C":
                self.pen.curve_to(*points[0], *points[1], *points[2])
            elif kind == "Q":
                start = self.pen.get_current_point()
                thirds = [tuple(edge + (points[0][k] - edge) * 2 / 3 for k, edge in enumerate(end)) for end in (start, points[1])]
                self.pen.curve_to(*thirds[0], *thirds[1], *points[1])
        return self

    # ---- paint

    def fill(self, colour, alpha=1.0):
        self.pen.set_source_rgba(*rgb(colour), alpha)
        self.pen.fill_preserve()
        return self

    def stroke(self, colour, width, alpha=1.0, dash=()):
        self.pen.set_line_width(width)
        self.pen.set_dash(dash)
        self.pen.set_source_rgba(*rgb(colour), alpha)
        self.pen.stroke_preserve()
        self.pen.set_dash(())
        return self

    def outlined(self, colour, line=3.0, ink="ink"):
        """Fill the current shape, with an outline around it."""
        return self.stroke(ink, line * 2).fill(colour)

    def fill_down(self, upper, lower, top, bottom, upper_alpha=1.0, lower_alpha=1.0):
        """Fill the current shape with a vertical gradient."""
        return self._fill_gradient(cairo.LinearGradient(0, top, 0, bottom), ((0, upper, upper_alpha), (1, lower, lower_alpha)))

    def fill_across(self, left, right, start, end, left_alpha=1.0, right_alpha=1.0):
        return self._fill_gradient(cairo.LinearGradient(start, 0, end, 0), ((0, left, left_alpha), (1, right, right_alpha)))

    def fill_round(self, x, y, radius, stops):
        """Fill the current shape with a gradient from the middle outwards. stops: (share of the radius, colour, alpha)."""
        return self._fill_gradient(cairo.RadialGradient(x, y, 0, x, y, radius), stops)

    def _fill_gradient(self, gradient, stops):
        for place, colour, alpha in stops:
            gradient.add_color_stop_rgba(place, *rgb(colour), alpha)
        self.pen.set_source(gradient)
        self.pen.fill_preserve()
        return self

    # ---- placement

    @contextmanager
    def placed(self, x=0.0, y=0.0, turn=0.0, scale=1.0, stretch=1.0):
        """Draw around a point, turned by degrees. `stretch` scales the height only."""
        self.pen.save()
        self.pen.translate(x, y)
        self.pen.rotate(math.radians(turn))
        self.pen.scale(scale, scale * stretch)
        yield self
        self.pen.restore()

    @contextmanager
    def clipped(self):
        """Draw only inside the current shape."""
        self.pen.save()
        self.pen.clip()
        yield self
        self.pen.restore()

    @contextmanager
    def clip_to(self, x, y, width, height):
        """Draw only inside a box."""
        self.box(x, y, width, height)
        with self.clipped():
            yield self

    @contextmanager
    def group(self, alpha=1.0):
        """Draw several things as one layer."""
        self.pen.push_group()
        yield self
        self.pen.pop_group_to_source()
        self.pen.paint_with_alpha(alpha)

    @contextmanager
    def cutting(self):
        """Erase instead of drawing."""
        self.pen.set_operator(cairo.OPERATOR_CLEAR)
        yield self
        self.pen.set_operator(cairo.OPERATOR_OVER)

    # ---- result

    def image(self):
        self.surface.flush()
        width, height = self.surface.get_width(), self.surface.get_height()
        large = Image.frombuffer("RGBa", (width, height), bytes(self.surface.get_data()), "raw", "BGRa", self.surface.get_stride())
        return spread_colour(large.reduce(OVERSAMPLING).convert("RGBA"))

    def save(self, path):
        path.parent.mkdir(parents=True, exist_ok=True)
        self.image().save(path, optimize=True)


def spread_colour(image, steps=3):
    """Give transparent pixels the colour of their neighbours, so that smooth scaling leaves no dark rim."""
    pixels = np.array(image)
    for _ in range(steps):
        known = (pixels[..., 3:] > 0) | (pixels[..., :3].max(axis=-1, keepdims=True) > 0)
        total = np.zeros(pixels.shape[:2] + (3,), float)
        count = np.zeros(pixels.shape[:2] + (1,), float)
        for down, right in ((0, 1), (1, 0), (0, -1), (-1, 0)):
            near = np.roll(known, (down, right), (0, 1))
            total += np.roll(pixels[..., :3], (down, right), (0, 1)) * near
            count += near
        found = ~known & (count > 0)
        pixels[..., :3] = np.where(found, total / np.maximum(count, 1), pixels[..., :3]).astype(np.uint8)
    return Image.fromarray(pixels)
