"""Icons of the bottom bar and the lobby's side buttons, small ones beside numbers, and the virtual stick."""
import math

from . import motifs
from .motifs import marks, shape
from .palette import light, shade
from .parts import baseball, pinwheel
from .quests import box, cards, match, trophy


def stall(canvas):
    """Draw the shop: a stall with a striped awning."""
    canvas.box(-34, -14, 68, 50, 4).outlined("night", motifs.LINE)
    for x, colour in ((-20, "cream"), (0, "mint"), (20, "coral")):
        canvas.circle(x, 4, 8).outlined(colour, 2.5)
    canvas.box(-38, 10, 76, 12, 4).outlined("sun", motifs.LINE)
    canvas.box(-34, 22, 68, 16, 3).outlined("rival", motifs.LINE)
    for stripe in range(5):
        x = -42 + stripe * 16.8
        canvas.path(f"M{x} -42 L{x + 16.8} -42 L{x + 16.8} -16 A{x + 8.4} -16 8.4 0 180 Z").outlined(
            "coral" if stripe % 2 == 0 else "white", 2.8
        )
    canvas.box(-42, -42, 84, 6).fill("ink", 0.14)


def award(canvas):
    """Draw a medal with a star on two ribbons."""
    for side, colour in ((-1, "rival"), (1, "coral")):
        with canvas.placed(side * 8, 6, -side * 20):
            shape(canvas, "M-10 0 L10 0 L10 38 L0 30 L-10 38 Z", colour)
    canvas.circle(0, -8, 31).outlined(shade("sun"), motifs.LINE)
    canvas.circle(0, -10, 30).fill("sun")
    canvas.circle(0, -10, 22).fill(light("sun", 0.4))
    with canvas.placed(0, -9):
        motifs.star(canvas, 15, "white")


def stage(canvas, radius, colour):
    """Draw the round stitched platform of a batter, seen from slightly above."""
    edge = radius + 11
    with canvas.placed(edge, edge * 0.2 + 2, stretch=0.2):
        canvas.circle(0, 70, edge).fill("ink")
        canvas.circle(0, 58, radius + 1).fill(shade("cream"))
        canvas.circle(0, 0, radius + 6).fill("ink")
        canvas.circle(0, 0, radius).fill("cream")
        canvas.circle(0, 0, radius * 0.9).stroke("coral", 9, dash=(22, 18))
        canvas.circle(0, 0, radius * 0.8).fill(colour)


def leather_seam(canvas):
    """Draw one stitch of the strip between the player's side and the opponent's. The game repeats it downwards."""
    canvas.box(0, -2, 58, 34).fill("ink")
    canvas.box(6, -2, 46, 34).fill("cream")
    canvas.box(43, -2, 9, 34).fill(shade("cream"))
    for shift in (-30, 0, 30):
        marks(canvas, f"M14 {6 + shift} L27 {15 + shift} L40 {6 + shift}", "coral", 5)


def pointing_hand(canvas):
    """Draw the hand that shows new players where to tap. The tip of the finger is at the upper left."""
    with canvas.placed(8, 8, -28):
        for colour, width in (("ink", 26), ("white", 18)):
            marks(canvas, "M10 14 L10 52", colour, width)
            marks(canvas, "M24 46 L24 62 M38 50 L38 64 M-8 62 L-2 68", colour, width - 4)
            canvas.box(0, 46, 46, 36, 14).stroke(colour, width - 17).fill(colour)
        marks(canvas, "M19 50 L19 62 M32 52 L32 63", shade("white"), 4)
        canvas.box(2, 84, 42, 16, 5).outlined("tangerine", 4)


def empty_envelope(canvas):
    """Draw an open, empty envelope, for a mailbox without messages."""
    canvas.box(0, 66, 200, 122, 16).fill("ink", 0.16)
    shape(canvas, "M8 62 L88 8 C95 3 105 3 112 8 L192 62 Z", shade("stone"), 4)
    canvas.box(4, 56, 192, 120, 16).outlined("stone", 4)
    canvas.path("M12 66 L84 118 C94 125 106 125 116 118 L188 66 Z").fill(shade("cream"))
    canvas.path("M10 64 L84 118 C94 125 106 125 116 118 L190 64").stroke("ink", 5)
    marks(canvas, "M10 168 L70 120 M190 168 L130 120", "ink", 5)
    canvas.box(17, 70, 166, 93, 8).stroke("white", 3, 0.7, dash=(9, 9))
    pinwheel(canvas, 100, 122, 27, line=3.5)


def stopwatch(canvas):
    """Draw a stopwatch that stands for half an hour less to wait."""
    canvas.box(62, 2, 36, 22, 7).outlined("stone", 5)
    canvas.box(71, 20, 18, 18, 3).outlined("night", 5)
    with canvas.placed(130, 42):
        canvas.box(-9, -13, 24, 22, 7).outlined("stone", 5)
    canvas.circle(80, 112, 72).outlined("tangerine", 6)
    canvas.circle(80, 112, 55).outlined("white", 5)
    canvas.path("M80 112 L80 63 A80 112 49 -90 90 Z").fill("sun")
    for turn in range(12):
        x, y = math.sin(turn * math.pi / 6), -math.cos(turn * math.pi / 6)
        marks(canvas, f"M{80 + 46 * x:.1f} {112 + 46 * y:.1f} L{80 + 40 * x:.1f} {112 + 40 * y:.1f}", "ink", 4)
    marks(canvas, "M80 74 L80 112 L80 140", "ink", 8)
    canvas.circle(80, 112, 8).outlined("coral", 4)


MENU = {"shop": stall, "cards": cards, "home": match, "ranking": trophy, "awards": award, "gifts": box}
SMALL = {"ico_trophy": trophy, "ico_cards": cards, "ico_box": box}


def build(atlas):
    for name, draw in MENU.items():

        def large(canvas):
            with canvas.placed(52, 52, scale=1.04):
                draw(canvas)

        atlas.sprite("icons", f"menu_{name}", 104, 104, large)
    for name, draw in SMALL.items():

        def small(canvas):
            with canvas.placed(22, 22, scale=0.44):
                draw(canvas)

        atlas.sprite("icons", name, 44, 44, small)
    for colour in ("tangerine", "rival"):
        atlas.sprite("play", f"stage_{colour}", 534, 126, lambda canvas: stage(canvas, 256, colour))
    atlas.sprite("play", "leather_seam", 58, 30, leather_seam)
    atlas.sprite("ui", "pointing_hand", 96, 120, pointing_hand, 4)

    def envelope(canvas):
        with canvas.placed(6, 6):
            empty_envelope(canvas)

    atlas.sprite("ui", "empty_envelope", 212, 194, envelope)

    def clock(canvas):
        with canvas.placed(10, 5):
            stopwatch(canvas)

    atlas.sprite("ui", "stopwatch", 180, 192, clock)
    stick(atlas)


def stick(atlas):
    """Draw the virtual stick: its base, its knob, and the button to swing."""

    def base(canvas):
        canvas.circle(90, 90, 86).fill("ink", 0.25).stroke("white", 6, 0.8)
        for turn in range(0, 360, 90):
            with canvas.placed(90, 90, turn):
                canvas.path("M-10 -62 L0 -74 L10 -62").stroke("white", 7, 0.9)

    atlas.sprite("play", "stick_base", 180, 180, base)
    atlas.sprite("play", "stick_knob", 80, 80, lambda canvas: baseball(canvas, 40, 40, 36, line=4), 2)

    def swing(canvas):
        canvas.circle(80, 88, 74).fill("ink")
        canvas.circle(80, 80, 74).fill("ink")
        canvas.circle(80, 86, 69).fill(shade("tangerine"))
        canvas.circle(80, 80, 69).fill("tangerine")
        with canvas.placed(80, 80, -45):
            motifs.bat(canvas, "cream", 108, 1.5)

    atlas.sprite("play", "swing_button", 160, 164, swing)
    atlas.sprite("ui", "waiting", 104, 104, lambda canvas: pinwheel(canvas, 52, 52, 44, line=4))
