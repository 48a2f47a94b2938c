"""Icons of the ballparks' landmarks, for quests to hit them."""
import math

from . import motifs
from .motifs import marks, shape
from .palette import light, shade


def lighthouse(canvas):
    shape(canvas, "M-40 40 C-36 24 36 24 40 40 Z", "wall")
    shape(canvas, "M-15 -16 L15 -16 L21 33 L-21 33 Z", "white")
    canvas.path("M-15 -16 L15 -16 L21 33 L-21 33 Z")
    with canvas.clipped():
        for y in (-6, 16):
            canvas.box(-30, y, 60, 11).fill("coral")
        canvas.box(4, -20, 30, 60).fill("ink", 0.1)
    for side in (-1, 1):
        canvas.polygon([(side * 12, -27), (side * 42, -38), (side * 42, -18)]).fill("sun", 0.75)
    canvas.box(-10, -34, 20, 17, 3).outlined("sun", motifs.LINE)
    canvas.box(-19, -20, 38, 7, 3).outlined("night", 3)
    shape(canvas, "M-14 -33 C-12 -46 12 -46 14 -33 Z", "coral")


def clock_tower(canvas):
    canvas.box(-19, -22, 38, 62, 3).outlined("clay_light", motifs.LINE)
    canvas.box(5, -20, 13, 58, 2).fill(shade("clay_light"), 0.7)
    shape(canvas, "M-25 -20 L0 -46 L25 -20 Z", "rival")
    canvas.circle(0, -3, 15).outlined("white", motifs.LINE)
    marks(canvas, "M0 -12 L0 -3 L7 1", "ink", 4)
    shape(canvas, "M-8 40 L-8 28 C-8 19 8 19 8 28 L8 40 Z", "wood", 2.5)


def cable_car(canvas):
    marks(canvas, "M-44 -24 L44 -38", "ink", 5)
    marks(canvas, "M0 -31 L0 -10", "ink", 8)
    canvas.circle(0, -31, 6).outlined("sun", 3)
    canvas.box(-33, -12, 66, 48, 13).outlined("coral", motifs.LINE)
    canvas.path("M-33 16 L33 16 L33 24 C33 31 28 36 21 36 L-21 36 C-28 36 -33 31 -33 24 Z").fill(shade("coral"))
    for x in (-25, -1.5):
        canvas.box(x, -4, 20, 17, 4).outlined("sky", 2.5)
        marks(canvas, f"M{x + 5} 5 L{x + 10} 0", "white", 3)
    marks(canvas, "M-26 24 L26 24", "white", 3.5)


def ferris_wheel(canvas):
    for colour, width in (("ink", 12), ("stone", 5)):
        marks(canvas, "M0 -4 L-22 40 M0 -4 L22 40", colour, width)
    canvas.circle(0, -5, 30).stroke("ink", 10).stroke("sun", 4)
    for turn in range(0, 180, 45):
        x, y = 29 * math.cos(math.radians(turn)), 29 * math.sin(math.radians(turn))
        marks(canvas, f"M{-x} {-y - 5} L{x} {y - 5}", "ink", 3)
    for place in range(8):
        turn = math.radians(place * 45)
        canvas.circle(30 * math.cos(turn), 30 * math.sin(turn) - 5, 7.5).outlined(("coral", "mint", "rival", "sun")[place % 4], 2.5)
    canvas.circle(0, -5, 8).outlined("cream", 3)


def windmill(canvas):
    shape(canvas, "M-14 -14 L14 -14 L21 40 L-21 40 Z", "cream")
    canvas.path("M4 -14 L14 -14 L21 40 L7 40 Z").fill(shade("cream"), 0.8)
    shape(canvas, "M-17 -12 C-15 -30 15 -30 17 -12 Z", "coral")
    shape(canvas, "M-7 40 L-7 30 C-7 22 7 22 7 30 L7 40 Z", "wood", 2.5)
    for place, colour in enumerate(("sun", "rival", "mint", "coral")):
        with canvas.placed(0, -12, place * 90 + 22):
            marks(canvas, "M0 0 L0 -33", "ink", 4)
            canvas.box(0, -33, 13, 24, 3).outlined(colour, 3)
            marks(canvas, "M4 -27 L4 -15", light(colour, 0.5), 3)
    canvas.circle(0, -12, 5.5).outlined("cream", 3)


LANDMARKS = {
    "lighthouse": lighthouse,
    "clocktower": clock_tower,
    "cablecar": cable_car,
    "ferriswheel": ferris_wheel,
    "windmill": windmill,
}
