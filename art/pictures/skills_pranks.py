"""Pictures of the pranks against opponents, and of the special pitches."""
from . import motifs
from .motifs import marks, shape
from .palette import light, shade
from .skill_badge import skill


@skill("Sk_Ink", "violet")
def ink(canvas):
    shape(
        canvas,
        "M-10 -26 C2 -44 20 -36 16 -20 C34 -30 46 -8 28 0 C44 14 26 34 12 22 C10 42 -14 40 -12 22 C-30 34 -44 12 -28 2 "
        "C-46 -8 -30 -32 -10 -26 Z",
        "ink",
    )
    canvas.circle(32, 26, 5).fill("ink")
    canvas.circle(-8, -12, 6).fill("night")
    canvas.circle(-9, -13, 3).fill("white")


@skill("Sk_Glue", "coral")
def glue(canvas):
    shape(canvas, "M-8 -42 L8 -42 L6 -28 L-6 -28 Z", "coral")
    shape(canvas, "M-10 -28 L10 -28 C26 -22 24 0 24 14 L-24 14 C-24 0 -26 -22 -10 -28 Z", "white")
    canvas.box(-18, -12, 36, 16, 4).fill("sky")
    shape(
        canvas, "M-36 28 C-40 14 -20 16 -8 14 L16 14 C36 14 42 22 36 30 C32 38 24 26 16 34 C8 42 2 28 -8 34 C-20 42 -32 38 -36 28 Z", "sun"
    )


@skill("Sk_Ice", "rival")
def ice(canvas):
    with canvas.placed(turn=-8):
        shape(canvas, "M-30 -14 L0 -32 L30 -14 L30 18 L0 36 L-30 18 Z", "sky")
        canvas.path("M-30 -14 L0 -32 L30 -14 L0 4 Z").fill("sky_low")
        canvas.path("M0 4 L30 -14 L30 18 L0 36 Z").fill(shade("sky"), 0.6)
        marks(canvas, "M-20 4 L-20 12", "white", 5)


@skill("Sk_Heckle", "tangerine")
def heckle(canvas):
    """Draw a megaphone."""
    with canvas.placed(-2, 0, -16):
        shape(canvas, "M-8 10 L4 10 L8 32 L-4 32 Z", "rival")
        shape(canvas, "M-32 -10 L-6 -12 L24 -32 L24 28 L-6 12 L-32 10 Z", "white")
        canvas.path("M-32 -10 L-16 -11 L-16 11 L-32 10 Z").fill("coral")
        marks(canvas, "M35 -16 L44 -22 M37 -1 L47 -1 M35 14 L44 20", "ink", 6)


@skill("Sk_Jitters", "mint")
def jitters(canvas):
    with canvas.placed(turn=-45):
        motifs.bat(canvas, "cream", 80, 1.4)
    for side in (-1, 1):
        with canvas.placed(side * 21, side * 21, 45):
            marks(canvas, "M0 -14 L6 -7 L0 0 L6 7 L0 14", "ink", 6)


@skill("Sk_Chaos", "violet")
def chaos(canvas):
    motifs.spiral(canvas)


@skill("Sk_Curse", "night")
def curse(canvas):
    """Draw a rain cloud over a ball."""
    with canvas.placed(0, 24):
        motifs.ball(canvas, 16)
    marks(canvas, "M-24 10 L-28 24 M26 10 L22 24", "sky", 5)
    with canvas.placed(0, -12):
        motifs.storm(canvas)


@skill("Sk_Stun", "sky")
def stun(canvas):
    for x, y, size, turn in ((-22, 10, 16, -14), (22, 10, 16, 14), (0, -18, 21, 0)):
        with canvas.placed(x, y):
            motifs.star(canvas, size, "sun", turn)
    for colour, width in (("ink", 10), ("white", 4)):
        marks(canvas, "M-34 26 C-22 40 22 40 34 26", colour, width)


@skill("Sk_SteelBall", "rival")
def steel_ball(canvas):
    canvas.circle(0, 0, 33).outlined("stone", motifs.LINE)
    canvas.circle(0, 0, 33)
    with canvas.clipped():
        canvas.circle(-6, -8, 32).fill(light("stone", 0.35))
        canvas.circle(-10, -14, 15).fill("white", 0.8)
    for x, y in ((20, -8), (12, 18), (-12, 20)):
        canvas.circle(x, y, 3.6).fill(shade("stone"))


@skill("Sk_TennisBall", "coral")
def tennis_ball(canvas):
    canvas.circle(0, 0, 33).outlined("grass", motifs.LINE)
    canvas.circle(0, 0, 33)
    with canvas.clipped():
        canvas.circle(-4, -5, 33).fill(light("grass", 0.25))
        for x in (-46, 46):
            canvas.circle(x, 0, 32).stroke("white", 6)


@skill("Sk_PingPong", "mint")
def ping_pong(canvas):
    motifs.paddle(canvas)
    with canvas.placed(-22, 22):
        canvas.circle(0, 0, 11).outlined("white", motifs.LINE)


@skill("Sk_NinjaBall", "coral")
def ninja_ball(canvas):
    for colour, width in (("ink", 14), ("rival", 7)):
        marks(canvas, "M26 -8 L43 -20 M26 -6 L44 -4", colour, width)
    motifs.ball(canvas, 30)
    canvas.circle(0, 0, 30)
    with canvas.clipped():
        canvas.box(-40, -16, 80, 24).fill("ink")
        canvas.box(-40, -13, 80, 18).fill("rival")
    for x in (-10, 10):
        canvas.path(f"M{x - 7} -6 C{x - 4} -11 {x + 4} -11 {x + 7} -6 C{x + 4} -1 {x - 4} -1 {x - 7} -6 Z").fill("white")
        canvas.circle(x, -5, 2.8).fill("ink")


@skill("Sk_PhantomBall", "night")
def phantom_ball(canvas):
    motifs.ghost(canvas)
    marks(canvas, "M-23 14 C-12 20 12 20 23 14", "coral", 3.5)


@skill("Sk_FireflyBall", "wall")
def firefly_ball(canvas):
    canvas.circle(2, 8, 42).fill_round(2, 8, 42, ((0, "sun", 0.95), (1, "sun", 0)))
    for side in (-1, 1):
        with canvas.placed(0, -10, side * 40):
            shape(canvas, "M0 2 C-14 -8 -12 -30 0 -34 C12 -30 14 -8 0 2 Z", "sky_low", 3)
    with canvas.placed(0, 8):
        motifs.ball(canvas, 21, "sun", "tangerine")
    marks(canvas, "M-6 -16 C-8 -26 -14 -28 -18 -28 M6 -16 C8 -26 14 -28 18 -28", "ink", 4)


@skill("Sk_LightningBall", "rival")
def lightning_ball(canvas):
    motifs.ball(canvas, 30, "sun", "tangerine")
    with canvas.placed(4, 0, 6):
        motifs.bolt(canvas, "white", 0.8)
