"""The five parks as small flat landscapes, for the opponent's window with simple graphics."""
import math

from .atlas import picture
from .motifs import cloud, shape
from .palette import light, shade
from .parts import pinwheel

WIDTH, HEIGHT = 320, 180
GROUND = 104


def windmill(canvas):
    hills(canvas, "#9AD3D6", "#7CC79A")
    shape(canvas, "M206 104 L212 50 L236 50 L242 104 Z", "cream", 2.5)
    shape(canvas, "M206 52 L224 36 L242 52 Z", "coral", 2.5)
    pinwheel(canvas, 224, 50, 34, line=2.5)
    for x, y, colour in ((70, 40, "tangerine"), (118, 24, "coral")):
        canvas.path("M0 -16 C16 -16 16 4 4 14 L-4 14 C-16 4 -16 -16 0 -16 Z", x, y).outlined(colour, 2)
        canvas.path("M-4 -15 C-7 -4 -6 6 -2 14 L2 14 C6 6 7 -4 4 -15 Z", x, y).fill("white", 0.8)
        canvas.box(x - 4, y + 18, 8, 6, 2).fill("wood_deep")


def harbor(canvas):
    canvas.box(0, 72, WIDTH, 40).fill_down("sky", "rival", 72, 112)
    for x, size in ((64, 1.0), (120, 0.7), (170, 0.85)):
        with canvas.placed(x, 92, scale=size):
            shape(canvas, "M0 -38 L22 -6 L0 -6 Z", "white", 2)
            shape(canvas, "M-3 -30 L-16 -6 L-3 -6 Z", "coral", 2)
            shape(canvas, "M-20 0 L24 0 L16 10 L-14 10 Z", "wood", 2)
    shape(canvas, "M232 106 C236 88 286 88 292 106 Z", "stone", 2.5)
    shape(canvas, "M250 94 L255 34 L271 34 L276 94 Z", "white", 2.5)
    for y in (44, 66):
        canvas.path(
            f"M{254 - (y - 44) * 0.08} {y} L{272 + (y - 44) * 0.08} {y} L{273 + (y - 44) * 0.08} {y + 11} L{253 - (y - 44) * 0.08} {y + 11} Z"
        ).fill("coral")
    canvas.box(254, 20, 18, 14, 3).outlined("sun", 2.5)
    shape(canvas, "M250 20 L263 8 L276 20 Z", "coral", 2.5)


def maple(canvas):
    hills(canvas, "#F3C9A4", "#E39C6B")
    for x, width, height, colour in (
        (20, 44, 46, "clay_light"),
        (70, 38, 38, "cream"),
        (112, 40, 50, "clay_light"),
        (238, 40, 44, "cream"),
        (282, 40, 36, "clay_light"),
    ):
        canvas.box(x, GROUND - height, width, height).outlined(colour, 2)
        shape(
            canvas, f"M{x - 5} {GROUND - height} L{x + width / 2} {GROUND - height - 20} L{x + width + 5} {GROUND - height} Z", "coral", 2
        )
        for window in (0.22, 0.62):
            canvas.box(x + width * window, GROUND - height + 12, 7, 10, 2).fill("night")
    canvas.box(172, 26, 36, 80, 2).outlined("wood", 2.5)
    shape(canvas, "M166 28 L190 -4 L214 28 Z", "wall", 2.5)
    canvas.circle(190, 46, 12).outlined("white", 2.5)
    canvas.line((190, 38), (190, 46), (196, 49)).stroke("ink", 2.5)
    for x, size in ((54, 17), (150, 20), (230, 18), (300, 16)):
        canvas.box(x - 2.5, GROUND - 14, 5, 16).fill("wood_deep")
        canvas.circle(x, GROUND - 22, size * 0.8).outlined("#E8502F", 2)
        canvas.circle(x - 4, GROUND - 26, size * 0.45).fill("tangerine")


def snowcap(canvas):
    for points, colour in (
        ((-20, 104, 60, 14, 140, 104), "#7FA6DC"),
        ((90, 104, 176, -2, 262, 104), "#5F8ACB"),
        ((200, 104, 276, 22, 350, 104), "#7FA6DC"),
    ):
        left, base, peak, top, right, _ = points
        shape(canvas, f"M{left} {base} L{peak} {top} L{right} {base} Z", colour, 2)
        snow = 0.36
        canvas.path(
            f"M{peak} {top} L{peak + (right - peak) * snow} {top + (base - top) * snow} L{peak + 12} {top + (base - top) * 0.28} L{peak} "
            f"{top + (base - top) * 0.42} L{peak - 13} {top + (base - top) * 0.28} L{peak + (left - peak) * snow} {top + (base - top) * snow} Z"
        ).fill("white")
    canvas.line((0, 34), (WIDTH, 62)).stroke("ink", 2.5)
    for x in (70, 216):
        canvas.line((x, 34 + x * 0.0875), (x, 48 + x * 0.0875)).stroke("ink", 2.5)
        canvas.box(x - 12, 48 + x * 0.0875, 24, 16, 5).outlined("coral", 2)
        canvas.box(x - 8, 51 + x * 0.0875, 16, 7, 2).fill("sky_low")
    for x in range(8, WIDTH, 26):
        shape(canvas, f"M{x} {GROUND - 30} L{x + 11} {GROUND} L{x - 11} {GROUND} Z", "wall" if x % 4 else "leaf", 1.5)


def lantern(canvas):
    canvas.box(0, 84, WIDTH, 30).fill_down("#8E5BC8", "#4B3A9C", 84, 112)
    canvas.line((222, 106), (236, 46), (250, 106)).stroke("ink", 7).stroke("stone", 3)
    canvas.circle(236, 46, 42).stroke("ink", 7).stroke("sun", 3)
    for spoke in range(8):
        angle = spoke * math.pi / 4 + 0.2
        x, y = 236 + 42 * math.cos(angle), 46 + 42 * math.sin(angle)
        canvas.line((236, 46), (x, y)).stroke("stone", 2)
        canvas.circle(x, y + 4, 6).outlined(("coral", "mint", "sun", "sky")[spoke % 4], 2)
    canvas.path("M0 22 C50 44 100 44 160 16").stroke("ink", 2.5)
    for x, y, colour in ((26, 32, "coral"), (62, 38, "sun"), (98, 35, "tangerine"), (132, 26, "coral")):
        canvas.circle(x, y + 10, 16).fill_round(x, y + 10, 16, ((0, "sun", 0.7), (1, "sun", 0)))
        canvas.box(x - 6, y + 3, 12, 14, 5).outlined(colour, 2)


def hills(canvas, far, near):
    canvas.path(f"M0 {GROUND} L0 78 C50 50 90 66 130 76 C190 50 250 60 320 74 L320 {GROUND} Z").fill(far)
    canvas.path(f"M0 {GROUND} L0 92 C60 74 110 88 160 92 C220 78 270 84 320 94 L320 {GROUND} Z").fill(near)


PARKS = {  # upper sky, lower sky, grass, shadow on it, whether there are clouds, landmark
    "Windmill": ("sky", "sky_low", "grass", "#2E7D3C", True, windmill),
    "Harbor": ("#1B86E4", "#B5E9FF", "#6FC45A", "#1F7A4C", True, harbor),
    "Maple": ("#8FB0C4", "#FFBE6E", "#A5B94C", "#4F5A2C", False, maple),
    "Snowcap": ("#2A74D6", "#D6F1FF", "#7CCBA2", "#20649C", True, snowcap),
    "Lantern": ("#2A2166", "#FF8F6B", "#4BA496", "#241F5C", False, lantern),
}


def landscape(canvas, name):
    """Draw the sky, the landmark, the fence, and the field in mown stripes."""
    upper, lower, grass, dark, cloudy, landmark = PARKS[name]
    canvas.box(0, 0, WIDTH, HEIGHT).fill_down(upper, lower, 0, GROUND)
    for x, y, size in ((28, 22, 0.5), (160, 16, 0.42)) if cloudy else ():
        with canvas.placed(x, y, scale=size):
            cloud(canvas)
    landmark(canvas)
    canvas.box(0, GROUND, WIDTH, HEIGHT).fill(grass)
    for stripe in range(-5, 6, 2):
        canvas.polygon(
            [(160 + stripe * 22, GROUND), (160 + (stripe + 1) * 22, GROUND), (160 + (stripe + 1) * 58, HEIGHT), (160 + stripe * 58, HEIGHT)]
        )
        canvas.fill(light(grass, 0.18))
    if name == "Lantern":  # evening, with a pool of lamplight
        canvas.box(0, GROUND, WIDTH, HEIGHT).fill_round(160, 170, 190, ((0, dark, 0), (0.45, dark, 0.1), (1, dark, 0.8)))
    else:
        canvas.path("M-10 124 C60 116 110 130 170 122 C230 114 280 128 330 120 L330 134 C270 142 220 130 160 137 C100 144 50 132 -10 139 Z")
        canvas.fill(dark, 0.42)
    canvas.box(0, GROUND - 4, WIDTH, 20).fill("ink")
    canvas.box(0, GROUND - 2, WIDTH, 16).fill("wall")
    canvas.box(0, GROUND - 2, WIDTH, 4).fill("sun")
    for x in range(20, WIDTH, 40):
        canvas.box(x, GROUND + 2, 1.5, 12).fill(shade("wall"))
    canvas.path("M160 132 C210 132 260 150 290 182 L30 182 C60 150 110 132 160 132 Z").fill("clay_light")
    canvas.path("M160 146 C190 146 215 158 230 182 L90 182 C105 158 130 146 160 146 Z").fill(grass)


def build(atlas):
    for name in PARKS:
        picture(f"Texture/OpponentView/View_{name}", WIDTH, HEIGHT, lambda canvas: landscape(canvas, name))
