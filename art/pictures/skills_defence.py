"""Pictures of the skills that protect against the opponents' pranks and special pitches."""
from . import motifs
from .motifs import marks, shape
from .palette import shade
from .skill_badge import skill


@skill("Sk_Umbrella", "sky")
def umbrella(canvas):
    with canvas.placed(2, 0, 12):
        motifs.umbrella(canvas)


@skill("Sk_PillowFort", "violet")
def pillow_fort(canvas):
    pillow = "M-24 -13 C-10 -9 10 -9 24 -13 C29 -6 29 6 24 13 C10 9 -10 9 -24 13 C-29 6 -29 -6 -24 -13 Z"
    for x, y, turn, colour in ((-17, 24, 0, "mint"), (20, 24, 0, "coral"), (2, 1, -4, "sun"), (0, -23, 6, "white")):
        with canvas.placed(x, y, turn, 0.86):
            shape(canvas, pillow, colour)
            marks(canvas, "M-17 -4 C-14 -2 -14 2 -17 4 M17 -4 C14 -2 14 2 17 4", shade(colour), 3)


@skill("Sk_RedThread", "clay_light")
def red_thread(canvas):
    marks(canvas, "M16 6 C32 4 38 14 32 26", "coral", 5)
    canvas.box(-20, -20, 40, 40, 4).outlined("coral", motifs.LINE)
    marks(canvas, "M-17 -10 L17 -14 M-17 0 L17 -4 M-17 10 L17 6", shade("coral"), 3.5)
    for y in (-34, 20):
        canvas.box(-27, y, 54, 14, 6).outlined("wood", motifs.LINE)


@skill("Sk_Earmuffs", "mint")
def earmuffs(canvas):
    for colour, width in (("ink", 15), ("sun", 8)):
        canvas.arc(0, 4, 30, 180, 360).stroke(colour, width)
    for side in (-1, 1):
        canvas.box(side * 29 - 14, -4, 28, 38, 13).outlined("coral", motifs.LINE)
        canvas.box(side * 29 - 6, 4, 8, 14, 4).fill("white", 0.6)


@skill("Sk_RainBoots", "sky")
def rain_boots(canvas):
    boot = "M-14 -36 L10 -36 L10 2 C26 2 34 10 34 26 L-14 26 Z"
    for x, y in ((-12, 0), (4, 8)):
        with canvas.placed(x, y):
            shape(canvas, boot, "sun")
            canvas.box(-14, -36, 24, 9, 2).fill("white")
            canvas.box(-14, 19, 48, 7, 2).fill(shade("sun"))


@skill("Sk_Compass", "rival")
def compass(canvas):
    canvas.circle(0, 0, 36).outlined("sun", motifs.LINE)
    canvas.circle(0, 0, 28).outlined("white", 2.5)
    for turn in range(0, 360, 90):
        with canvas.placed(turn=turn):
            marks(canvas, "M22 0 L24 0", "ink", 4)
    with canvas.placed(turn=38):
        canvas.path("M-8 0 L0 -24 L8 0 Z").fill("coral")
        canvas.path("M-8 0 L0 24 L8 0 Z").fill("night")
    canvas.circle(0, 0, 4).fill("sun")


@skill("Sk_SteelMitts", "coral")
def steel_mitts(canvas):
    motifs.mitt(canvas, "stone", "white")
    marks(canvas, "M-28 2 C-26 10 -24 14 -20 20", "white", 5)


@skill("Sk_RacketSense", "mint")
def racket_sense(canvas):
    motifs.racket(canvas)
    with canvas.placed(-22, -20):
        canvas.circle(0, 0, 10).outlined("grass", 3)


@skill("Sk_NightLantern", "night")
def night_lantern(canvas):
    canvas.circle(0, 4, 44).fill_round(0, 4, 44, ((0, "sun", 0.7), (1, "sun", 0)))
    marks(canvas, "M-14 -22 C-12 -42 12 -42 14 -22", "ink", 9)
    marks(canvas, "M-14 -22 C-12 -42 12 -42 14 -22", "wood", 3)
    shape(canvas, "M-18 -20 C-34 -8 -34 18 -18 28 L18 28 C34 18 34 -8 18 -20 Z", "sun")
    marks(canvas, "M-6 -18 C-14 -4 -14 14 -6 27 M6 -18 C14 -4 14 14 6 27", "tangerine", 3.5)
    for y in (-25, 25):
        canvas.box(-19, y, 38, 9, 4).outlined("coral", 3)


@skill("Sk_LightningRod", "sky")
def lightning_rod(canvas):
    canvas.box(-18, 10, 40, 28, 2).outlined("cream", motifs.LINE)
    canvas.box(-3, 20, 12, 18, 2).fill("wood_deep")
    marks(canvas, "M2 -8 L2 -28", "ink", 11)
    marks(canvas, "M2 -8 L2 -28", "stone", 4)
    shape(canvas, "M2 -14 L32 12 L-28 12 Z", "coral")
    canvas.circle(2, -30, 6).outlined("sun", 3)
    with canvas.placed(-19, -20, 24):
        motifs.bolt(canvas, size=0.50)
