"""Pictures of the batters' own skills, and of the bonuses that gear adds."""
from . import motifs
from .lettering import write
from .motifs import marks, shape
from .parts import burst
from .skill_badge import skill


@skill("Own_SunnyStart", "sky")
def sunny_start(canvas):
    motifs.sun(canvas)


@skill("Own_LongPull", "coral")
def long_pull(canvas):
    with canvas.placed(-2, 14, 198):
        motifs.arrow(canvas, "sun", 74, 14)
    with canvas.placed(-12, -16):
        motifs.ball(canvas, 15)


@skill("Own_OtherWay", "mint")
def other_way(canvas):
    with canvas.placed(2, 14, -18):
        motifs.arrow(canvas, "sun", 74, 14)
    with canvas.placed(12, -16):
        motifs.ball(canvas, 15)


@skill("Own_FastballFan", "coral")
def fastball_fan(canvas):
    marks(canvas, "M-40 -13 L-6 -13 M-44 2 L-6 2 M-38 17 L-6 17", "ink", 13)
    marks(canvas, "M-40 -13 L-6 -13 M-44 2 L-6 2 M-38 17 L-6 17", "sun", 6)
    with canvas.placed(15, 2):
        motifs.ball(canvas, 26)


@skill("Own_CurveFan", "violet")
def curve_fan(canvas):
    for colour, width in (("ink", 15), ("sun", 8)):
        marks(canvas, "M-36 -18 C-14 -44 22 -36 22 6", colour, width)
    with canvas.placed(20, 16):
        motifs.ball(canvas, 22)


@skill("Own_SlowpokeFan", "mint")
def slowpoke_fan(canvas):
    """Draw a snail with a ball as its shell."""
    marks(canvas, "M-34 -2 L-40 -20 M-26 -4 L-24 -22", "ink", 9)
    marks(canvas, "M-34 -2 L-40 -20 M-26 -4 L-24 -22", "sun", 3)
    shape(canvas, "M-40 8 C-42 -10 -20 -10 -18 6 L-12 18 L38 24 C44 30 38 34 30 34 L-20 34 C-36 34 -38 22 -40 8 Z", "sun")
    canvas.circle(-30, 4, 3.4).fill("ink")
    with canvas.placed(8, 0):
        motifs.ball(canvas, 24)


def zone(canvas, row):
    """Draw the strike zone with one row highlighted."""
    canvas.box(-28, -33, 56, 66, 9).outlined("white", motifs.LINE)
    canvas.box(-28, -33 + row * 22, 56, 22, 6).fill("coral")
    marks(canvas, "M-26 -11 L26 -11 M-26 11 L26 11", "stone", 4)


@skill("Own_LowLover", "rival")
def low_lover(canvas):
    zone(canvas, 2)
    with canvas.placed(0, 22):
        motifs.heart(canvas, "white", 0.30)


@skill("Own_HighFlyer", "sky")
def high_flyer(canvas):
    zone(canvas, 0)
    with canvas.placed(0, -22):
        motifs.heart(canvas, "white", 0.30)


@skill("Own_Encore", "rival")
def encore(canvas):
    """Draw a star in a circular arrow."""
    for colour, width in (("ink", 16), ("sun", 8)):
        canvas.arc(0, 0, 32, -50, 205).stroke(colour, width)
    with canvas.placed(19, -27, -18):
        shape(canvas, "M-14 -14 L12 -6 L-8 14 Z", "sun")
    motifs.star(canvas, 15, "white")


@skill("Own_Fireworks", "night")
def fireworks(canvas):
    for turn, colour in enumerate(("coral", "sun", "mint", "sky", "coral", "sun", "mint", "sky")):
        with canvas.placed(0, 0, turn * 45):
            marks(canvas, "M14 0 L30 0", colour, 6)
            canvas.circle(41, 0, 3.6).fill(colour)
    motifs.star(canvas, 11, "white")


@skill("Own_ComboKing", "coral")
def combo_king(canvas):
    with canvas.placed(0, -12):
        motifs.crown(canvas, size=0.9)
    write(canvas, "×9", 0, 27, 19, "white", outline=4)


@skill("Own_BigHeart", "sun")
def big_heart(canvas):
    motifs.heart(canvas, "coral", 0.98)
    with canvas.placed(3, 0, 6):
        motifs.bolt(canvas, "white", 0.45)


@skill("Own_NeverGiveUp", "rival")
def never_give_up(canvas):
    """Draw a raised fist."""
    burst(canvas, 0, -8, 44, 32, 11, "sun")
    with canvas.placed(0, 2):
        motifs.fist(canvas)


@skill("Own_Roundabout", "tangerine")
def roundabout(canvas):
    """Draw the diamond with its bases and a ball."""
    with canvas.placed(turn=45):
        canvas.box(-25, -25, 50, 50, 6).stroke("ink", 17).stroke("white", 9)
        for x, y in ((-25, -25), (25, -25), (25, 25), (-25, 25)):
            canvas.box(x - 9, y - 9, 18, 18, 4).outlined("sun", 3)
    with canvas.placed(0, 0):
        motifs.ball(canvas, 12)


@skill("Gear_SpringBat", "mint")
def spring_bat(canvas):
    with canvas.placed(0, 0, -45):
        for colour, width in (("ink", 12), ("stone", 6)):
            marks(canvas, "M-36 -12 L-28 12 L-20 -12 L-12 12 L-4 -12", colour, width)
        shape(canvas, "M-4 -9 C10 -9 20 -14 32 -14 C46 -14 46 14 32 14 C20 14 10 9 -4 9 Z", "wood")


@skill("Gear_HeavyTape", "rival")
def heavy_tape(canvas):
    shape(canvas, "M0 12 L40 12 L36 22 L40 32 L0 32 Z", "coral")
    canvas.circle(-4, 0, 32).outlined("coral", motifs.LINE)
    canvas.circle(-4, 0, 17).outlined("wood", motifs.LINE)
    canvas.circle(-4, 0, 11).fill("rival")
    marks(canvas, "M-28 -8 C-24 -18 -16 -24 -6 -25", "white", 4)


@skill("Gear_SteadyEyes", "sky")
def steady_eyes(canvas):
    for x in (-20, 20):
        canvas.circle(x, 0, 18).outlined("white", motifs.LINE)
        canvas.circle(x, 0, 10).fill("rival")
        canvas.circle(x, 0, 5).fill("ink")
        canvas.circle(x - 4, -4, 3.5).fill("white")
    marks(canvas, "M-36 -26 L-8 -22 M36 -26 L8 -22", "ink", 6)


@skill("Gear_BallSense", "violet")
def ball_sense(canvas):
    with canvas.placed(0, 10):
        motifs.ball(canvas, 20)
    for radius in (29, 40):
        canvas.arc(0, 10, radius, 215, 325).stroke("ink", 11).stroke("sun", 5)


@skill("Gear_CalmMind", "rival")
def calm_mind(canvas):
    """Draw a lotus on still water."""
    marks(canvas, "M-34 27 L34 27 M-20 37 L20 37", "sky", 5)
    for turn, colour in ((-66, "coral"), (66, "coral"), (-34, "blush"), (34, "blush"), (0, "white")):
        with canvas.placed(0, 20, turn):
            shape(canvas, "M0 0 C-16 -16 -12 -36 0 -46 C12 -36 16 -16 0 0 Z", colour, 3)


@skill("Gear_DryGrip", "clay")
def dry_grip(canvas):
    with canvas.placed(0, 0, -45):
        motifs.bat(canvas, "wood", 92, 1.5, "white")
    with canvas.placed(20, 22):
        motifs.drop(canvas, "sky", 0.58)
        marks(canvas, "M-20 18 L20 -18", "ink", 11)
        marks(canvas, "M-20 18 L20 -18", "coral", 5)


@skill("Gear_ScoreStar", "rival")
def score_star(canvas):
    motifs.star(canvas, 36)
    write(canvas, "+", 0, 3, 30, "ink")


@skill("Gear_GoldenPin", "night")
def golden_pin(canvas):
    """Draw a brooch in the shape of a shield."""
    motifs.shield(canvas, "sun", 1.02)
    with canvas.placed(0, -2):
        motifs.star(canvas, 17, "coral")
    marks(canvas, "M-24 -20 C-24 -8 -22 4 -17 12", "white", 4.5)
