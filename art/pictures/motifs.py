"""Small things that icons consist of. Each is drawn around (0, 0), about 80 units wide, with an outline."""
import math

from .palette import light, shade
from .parts import baseball, star_points

BAT = (
    "M-1 0 C-1 -.075 -.95 -.08 -.93 -.045 L-.3 -.05 C.1 -.07 .3 -.125 .62 -.13 C1.04 -.135 1.04 .135 .62 .13 "
    "C.3 .125 .1 .07 -.3 .05 L-.93 .045 C-.95 .08 -1 .075 -1 0 Z"
)
LINE = 3.5


def shape(canvas, path, colour, line=LINE):
    """Draw a filled path with an outline around it."""
    canvas.path(path).stroke("ink", line * 2).fill(colour)


def marks(canvas, path, colour="ink", width=4.0):
    canvas.path(path).stroke(colour, width)


def bat(canvas, colour="wood", length=84.0, thickness=1.0, grip="ink"):
    """Draw a bat along x, with its thick end on the right."""
    half = length / 2
    with canvas.placed(stretch=thickness):
        canvas.path(BAT, size=half).stroke("ink", LINE * 2).fill(colour)
        with canvas.clipped():
            canvas.box(-half, -half, half * 0.55, length).fill(grip)
            canvas.box(-half, half * 0.045, length, half).fill(shade(colour), 0.5)
            canvas.box(half * 0.32, -half, half * 0.09, length).fill("white", 0.7)


def ball(canvas, radius=24.0, colour="cream", thread="coral"):
    baseball(canvas, 0, 0, radius, colour, thread, LINE, stitches=32 if radius > 16 else 22)


def flame(canvas, size=1.0):
    outer = "M4 -44 C34 -22 38 6 26 24 C14 40 -18 40 -28 20 C-36 2 -26 -12 -18 -20 C-16 -8 -10 -6 -6 -8 C-10 -24 -6 -36 4 -44 Z"
    with canvas.placed(scale=size):
        shape(canvas, outer, "tangerine")
        with canvas.placed(0, 13, scale=0.6):
            canvas.path(outer).fill("sun")


def bolt(canvas, colour="sun", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M8 -40 L-26 8 L-4 8 L-11 40 L26 -11 L4 -11 Z", colour)


def star(canvas, radius=30.0, colour="sun", turn=0.0):
    canvas.polygon(star_points(0, 0, radius, turn=turn)).stroke("ink", LINE * 2 + radius * 0.16).stroke(colour, radius * 0.16).fill(colour)


def heart(canvas, colour="coral", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M0 34 C-56 -4 -40 -38 -18 -36 C-8 -35 -2 -28 0 -20 C2 -28 8 -35 18 -36 C40 -38 56 -4 0 34 Z", colour)
        marks(canvas, "M-26 -12 C-26 -20 -22 -24 -17 -25", "white", 5)


def shield(canvas, colour="sky", size=1.0):
    outline = "M0 -38 C12 -32 24 -30 34 -30 C36 8 26 26 0 40 C-26 26 -36 8 -34 -30 C-24 -30 -12 -32 0 -38 Z"
    with canvas.placed(scale=size):
        shape(canvas, outline, colour)
        canvas.path(outline)
        with canvas.clipped():
            canvas.box(0, -50, 50, 100).fill(shade(colour), 0.55)


def eye(canvas, iris="rival", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M-38 0 C-16 -32 16 -32 38 0 C16 32 -16 32 -38 0 Z", "white", 4)
        canvas.circle(0, 0, 17).fill(iris)
        canvas.circle(0, 0, 9).fill("ink")
        canvas.circle(-6, -7, 5).fill("white")


def target(canvas, radius=36.0):
    canvas.circle(0, 0, radius).outlined("white", LINE)
    for share, colour in ((0.74, "coral"), (0.46, "white"), (0.20, "coral")):
        canvas.circle(0, 0, radius * share).fill(colour)


def arrow(canvas, colour="mint", length=60.0, width=12.0):
    """Draw an arrow that points to the right."""
    half = length / 2
    shape(
        canvas,
        f"M{-half} {-width / 2} L{half - 20} {-width / 2} L{half - 20} {-width * 1.3} L{half} 0 "
        f"L{half - 20} {width * 1.3} L{half - 20} {width / 2} L{-half} {width / 2} Z",
        colour,
    )


def cloud(canvas, colour="white", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M-28 18 C-46 18 -44 -8 -26 -6 C-26 -30 4 -32 8 -14 C20 -26 36 -12 30 0 C46 2 42 18 30 18 Z", colour)


def storm(canvas, size=1.0):
    """Draw an angry cloud."""
    with canvas.placed(scale=size):
        cloud(canvas, "stone", 0.94)
        marks(canvas, "M-14 -2 L-5 2 M14 -2 L5 2", "ink", 4.5)
        marks(canvas, "M-6 12 C-2 8 2 8 6 12", "ink", 4)


def umbrella(canvas, size=1.0):
    with canvas.placed(scale=size):
        marks(canvas, "M0 -6 L0 28 C0 42 -16 42 -16 30", "ink", 12)
        marks(canvas, "M0 -6 L0 28 C0 42 -16 42 -16 30", "wood", 5.5)
        shape(canvas, "M-40 4 C-38 -52 38 -52 40 4 C34 -4 22 -4 14 4 C8 -4 -8 -4 -14 4 C-22 -4 -34 -4 -40 4 Z", "coral")
        canvas.path("M-14 4 C-16 -24 -10 -34 0 -38 C10 -34 16 -24 14 4 C8 -4 -8 -4 -14 4 Z").fill("white")


def drop(canvas, colour="sky", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M0 -30 C10 -12 22 -2 22 12 C22 36 -22 36 -22 12 C-22 -2 -10 -12 0 -30 Z", colour)
        marks(canvas, "M-11 12 C-11 18 -7 22 -2 23", "white", 4.5)


def bubble(canvas, colour="white", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M-34 -26 L34 -26 C42 -26 42 14 34 14 L4 14 L-12 32 L-12 14 L-34 14 C-42 14 -42 -26 -34 -26 Z", colour)


def racket(canvas, colour="coral"):
    """Draw a tennis racket with its head at the upper right."""
    with canvas.placed(6, -6, 45):
        marks(canvas, "M0 16 L0 52", "ink", 15)
        marks(canvas, "M0 18 L0 51", "wood", 8)
        with canvas.placed(0, -10, stretch=1.25):
            canvas.circle(0, 0, 22).stroke("ink", 15).stroke(colour, 8).fill("white", 0.9)
            for step in (-12, -4, 4, 12):
                reach = math.sqrt(19**2 - step**2)
                marks(canvas, f"M{step} {-reach} L{step} {reach} M{-reach} {step} L{reach} {step}", "stone", 2)


def paddle(canvas, colour="coral"):
    with canvas.placed(4, -4, 45):
        marks(canvas, "M0 16 L0 42", "ink", 20)
        marks(canvas, "M0 18 L0 41", "wood", 13)
        canvas.circle(0, -8, 27).outlined(colour, LINE)
        canvas.circle(0, -8, 27)
        with canvas.clipped():
            canvas.box(-40, 10, 80, 20).fill("wood")
            canvas.box(-40, 8, 80, 4).fill("ink")


def spiral(canvas, colour="sun", turns=2.6, radius=32.0, width=7.0):
    steps = 70
    points = [
        (radius * i / steps * math.cos(turns * 2 * math.pi * i / steps), radius * i / steps * math.sin(turns * 2 * math.pi * i / steps))
        for i in range(steps + 1)
    ]
    canvas.line(*points).stroke("ink", width + 2 * LINE).stroke(colour, width)


GHOST = "M-28 30 L-28 -8 C-28 -46 28 -46 28 -8 L28 30 L18 21 L9 31 L0 21 L-9 31 L-18 21 Z"


def ghost(canvas, colour="white"):
    shape(canvas, GHOST, colour)
    for x in (-10, 10):
        with canvas.placed(x, -8, stretch=1.5):
            canvas.circle(0, 0, 5).fill("ink")
    canvas.circle(0, 9, 5).fill("ink")


def mitt(canvas, colour="wood", thread="cream"):
    """Draw a baseball glove with its fingers up."""
    shape(
        canvas,
        "M-22 36 C-34 20 -40 4 -38 -8 C-37 -18 -26 -18 -24 -9 C-28 -30 -24 -40 -15 -39 C-8 -38 -7 -30 -6 -24 C-6 -38 0 -44 7 -42 "
        "C14 -40 13 -30 12 -23 C16 -34 24 -36 29 -31 C36 -22 36 14 22 36 Z",
        colour,
    )
    marks(canvas, "M-6 -22 L-6 -2 M12 -22 L10 -2 M-24 -8 C-22 0 -18 4 -14 6", shade(colour), 3.5)
    marks(canvas, "M-18 27 L19 27", thread, 3.5)


def sun(canvas, size=1.0):
    with canvas.placed(scale=size):
        for turn in range(0, 360, 45):
            with canvas.placed(turn=turn):
                shape(canvas, "M-7 -27 L0 -42 L7 -27 Z", "sun")
        canvas.circle(0, 0, 24).outlined("sun", LINE)
        canvas.circle(-5, -5, 13).fill(light("sun", 0.5))


def crown(canvas, colour="sun", size=1.0):
    with canvas.placed(scale=size):
        shape(canvas, "M-30 24 L-36 -18 L-16 -2 L0 -28 L16 -2 L36 -18 L30 24 Z", colour)
        for x, gem in ((-16, "mint"), (0, "coral"), (16, "rival")):
            canvas.circle(x, 12, 4.5).fill(gem)


def fist(canvas, skin="clay_light"):
    """Draw a raised fist with a sweatband."""
    canvas.box(-14, 12, 28, 30, 4).outlined("tangerine", LINE)
    canvas.box(-22, -24, 44, 38, 13).outlined(skin, LINE)
    marks(canvas, "M-10 -22 L-10 -8 M1 -22 L1 -8 M12 -22 L12 -8", shade(skin), 4)
    canvas.box(-24, -6, 32, 14, 7).outlined(skin, 3)
