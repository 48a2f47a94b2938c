"""Pictures of the skills that make a hit worth more points."""
from . import motifs
from .lettering import write
from .motifs import marks, shape
from .parts import pinwheel
from .skill_badge import skill


@skill("Sk_BigBarrel", "coral")
def big_barrel(canvas):
    with canvas.placed(turn=-45):
        motifs.bat(canvas, length=88, thickness=2.1)


@skill("Sk_ThunderSwing", "rival")
def thunder_swing(canvas):
    with canvas.placed(-8, -8, -45):
        motifs.bat(canvas, "cream", 84, 1.5)
    with canvas.placed(17, 14, 14):
        motifs.bolt(canvas, size=0.66)


@skill("Sk_Comeback", "coral")
def comeback(canvas):
    motifs.flame(canvas)
    with canvas.placed(0, 5, -45):
        motifs.bat(canvas, "cream", 66, 1.4)


@skill("Sk_FriendlyWave", "sun")
def friendly_wave(canvas):
    """Draw an open hand."""
    with canvas.placed(0, 4, 12):
        for colour, width in (("ink", 18), ("white", 11)):
            marks(canvas, "M-15 4 L-17 -26 M-5 0 L-5 -34 M5 0 L7 -31 M14 6 L18 -20 M-16 16 L-32 4", colour, width)
            canvas.box(-20, -4, 38, 38, 16).stroke(colour, width - 11).fill(colour)
    marks(canvas, "M32 -30 C37 -24 39 -17 39 -10 M-34 -32 C-39 -26 -41 -20 -42 -12", "ink", 5)


@skill("Sk_PinwheelCharge", "night")
def pinwheel_charge(canvas):
    pinwheel(canvas, 0, 0, 37, line=3)
    with canvas.placed(20, 18, 6):
        motifs.bolt(canvas, size=0.55)


@skill("Sk_FortuneCookie", "violet")
def fortune_cookie(canvas):
    shape(canvas, "M0 2 L36 -16 L40 -4 L4 16 Z", "white")
    marks(canvas, "M14 3 L32 -6", "coral", 3.5)
    shape(canvas, "M-36 10 C-40 -28 22 -38 24 -2 C16 -4 6 0 2 8 C8 16 8 26 0 32 C-20 34 -34 28 -36 10 Z", "wood")
    marks(canvas, "M2 8 C-8 6 -16 10 -20 16", "wood_deep", 4)
    marks(canvas, "M-24 -6 C-20 -14 -12 -18 -4 -19", "cream", 4)


@skill("Sk_Showdown", "tangerine")
def showdown(canvas):
    for turn, colour in ((-45, "sky"), (-135, "coral")):
        with canvas.placed(0, 0, turn):
            motifs.bat(canvas, colour, 88, 1.3)
    with canvas.placed(0, 2):
        motifs.star(canvas, 19, "sun")


@skill("Sk_Bullseye", "mint")
def bullseye(canvas):
    motifs.target(canvas, 37)
    with canvas.placed(13, -13, 135):
        motifs.arrow(canvas, "sun", 48, 8)


@skill("Sk_StreakRibbon", "rival")
def streak_ribbon(canvas):
    for turn, colour in ((18, "sun"), (-18, "coral")):
        with canvas.placed(0, 4, turn):
            shape(canvas, "M-9 0 L9 0 L9 38 L0 30 L-9 38 Z", colour)
    canvas.circle(0, -8, 27).outlined("coral", motifs.LINE)
    canvas.circle(0, -8, 19).fill("white")
    write(canvas, "×3", 0, -8, 17, "ink")


@skill("Sk_Carousel", "sky")
def carousel(canvas):
    marks(canvas, "M-22 -6 L-22 28 M0 -6 L0 28 M22 -6 L22 28", "ink", 10)
    marks(canvas, "M-22 -6 L-22 28 M0 -6 L0 28 M22 -6 L22 28", "sun", 4)
    shape(canvas, "M-34 24 L34 24 L30 36 L-30 36 Z", "coral")
    for x, colour in ((-22, "mint"), (0, "rival"), (22, "coral")):
        canvas.circle(x, 8, 8).outlined(colour, 3)
    shape(canvas, "M0 -42 C16 -32 30 -26 38 -10 L-38 -10 C-30 -26 -16 -32 0 -42 Z", "white")
    canvas.path("M0 -42 C6 -32 10 -22 12 -10 L-12 -10 C-10 -22 -6 -32 0 -42 Z").fill("coral")
    canvas.path("M0 -42 C16 -32 30 -26 38 -10 L28 -10 C24 -24 14 -34 0 -42 Z").fill("coral")
    canvas.path("M0 -42 C-16 -32 -30 -26 -38 -10 L-28 -10 C-24 -24 -14 -34 0 -42 Z").fill("coral")


@skill("Sk_BallReader", "mint")
def ball_reader(canvas):
    motifs.eye(canvas)
    with canvas.placed(0, 0):
        motifs.ball(canvas, 17)


@skill("Sk_WarmSpot", "sky")
def warm_spot(canvas):
    """Draw one hot cell of the strike zone."""
    canvas.box(-33, -33, 66, 66, 9).outlined("white", motifs.LINE)
    marks(canvas, "M-11 -31 L-11 31 M11 -31 L11 31 M-31 -11 L31 -11 M-31 11 L31 11", "stone", 4)
    canvas.box(9, -33, 24, 24, 6).fill("coral")
    with canvas.placed(20, -21):
        motifs.flame(canvas, 0.55)


@skill("Sk_PullString", "tangerine")
def pull_string(canvas):
    """Draw a hit that is pulled to the batter's own side."""
    marks(canvas, "M30 34 C30 -8 6 -12 -16 -14", "ink", 17)
    marks(canvas, "M30 34 C30 -8 6 -12 -16 -14", "white", 9)
    shape(canvas, "M-14 -34 L-40 -14 L-14 7 Z", "white")
    with canvas.placed(26, 26):
        motifs.ball(canvas, 14)


@skill("Sk_PushBroom", "mint")
def push_broom(canvas):
    with canvas.placed(0, 0, 45):
        marks(canvas, "M0 -44 L0 6", "ink", 14)
        marks(canvas, "M0 -43 L0 6", "wood", 7)
        shape(canvas, "M-18 6 L18 6 L24 36 L-24 36 Z", "sun")
        marks(canvas, "M-10 16 L-13 34 M0 16 L0 34 M10 16 L13 34", "wood_deep", 3.5)
        canvas.box(-20, 0, 40, 10, 4).outlined("coral", 3)
    with canvas.placed(27, 24):
        motifs.ball(canvas, 12)
