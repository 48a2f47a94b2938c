"""Icons for values on cards and for special pitches, and the name plates of the pitchers."""
from . import motifs
from .lettering import width_of, write
from .motifs import marks, shape
from .parts import disc
from .skill_icons import PICTURES
from .skills_own import zone

PITCHES = {
    "steel": "Sk_SteelBall",
    "tennis": "Sk_TennisBall",
    "pingpong": "Sk_PingPong",
    "ninja": "Sk_NinjaBall",
    "phantom": "Sk_PhantomBall",
    "firefly": "Sk_FireflyBall",
    "lightning": "Sk_LightningBall",
}
PITCHERS = ("Hopper", "Willow", "Gus", "Maple", "Dario", "Sable", "Twist", "Opal", "Flint", "Wanda", "Titus", "Comet")


def power(canvas):
    for turn in (-60, -30, 0, 30, 60):
        with canvas.placed(0, 4, turn):
            marks(canvas, "M0 -36 L0 -45", "ink", 11)
            marks(canvas, "M0 -36 L0 -45", "sun", 5)
    with canvas.placed(0, 4):
        motifs.fist(canvas)


def contact(canvas):
    motifs.target(canvas, 36)


def impact(canvas):
    for turn in range(0, 360, 45):
        with canvas.placed(turn=turn):
            shape(canvas, "M16 -7 L40 0 L16 7 Z", "tangerine", 3)
    motifs.ball(canvas, 21)


def liner(canvas):
    with canvas.placed(0, 14):
        motifs.arrow(canvas, "mint", 78, 11)
    with canvas.placed(-10, -14):
        motifs.ball(canvas, 16)


def accelerate(canvas):
    for x in (-34, -8, 18):
        with canvas.placed(x, 0):
            shape(canvas, "M-8 -24 L16 0 L-8 24 L-8 10 L-2 0 L-8 -10 Z", ("coral", "tangerine", "sun")[(x + 34) // 26])


def ball_speed(canvas):
    marks(canvas, "M-40 -14 L-8 -14 M-44 2 L-8 2 M-40 18 L-8 18", "ink", 12)
    marks(canvas, "M-40 -14 L-8 -14 M-44 2 L-8 2 M-40 18 L-8 18", "sky", 5.5)
    with canvas.placed(14, 2):
        motifs.ball(canvas, 25)


def announced(canvas):
    motifs.star(canvas, 38)
    motifs.ball(canvas, 15)


def chance(canvas):
    """Draw a die, for the chance that a skill becomes active."""
    with canvas.placed(turn=-12):
        canvas.box(-31, -31, 62, 62, 14).outlined("white", motifs.LINE)
        for x, y in ((-15, -15), (15, -15), (0, 0), (-15, 15), (15, 15)):
            canvas.circle(x, y, 6.5).fill("coral")


def skill_info(canvas):
    motifs.bolt(canvas)


def hot_zone(canvas):
    zone(canvas, 1)


VALUES = {
    "power": power,
    "contact": contact,
    "impact": impact,
    "liner": liner,
    "accelerate": accelerate,
    "ballspeedup": ball_speed,
    "pr_homerun": announced,
    "operationturn": chance,
    "skillinfo": skill_info,
    "hotzone": hot_zone,
}


def build(atlas):
    for name, draw in VALUES.items():

        def value(canvas):
            with canvas.placed(24, 24, scale=0.47):
                draw(canvas)

        atlas.sprite("icons", f"c_ico_{name}", 48, 48, value)
    for name, skill in PITCHES.items():
        pitch_sign(atlas, name, *PICTURES[skill])
    pitch_sign(atlas, "fog", "stone_deep", lambda canvas: motifs.cloud(canvas, "white", 0.9))
    for name in PITCHERS:
        width = width_of(name.upper(), 30) + 24
        atlas.sprite("icons", f"P_{name}", width, 50, lambda canvas: write(canvas, name.upper(), width / 2, 24, 30, outline=5, drop=4))


def pitch_sign(atlas, name, ground, draw):
    """Draw the sign that warns of a special pitch in the middle of the screen."""

    def sign(canvas):
        disc(canvas, 70, 69, 63, "sun", line=5, lip=7, shadow=False)
        canvas.circle(70, 69, 53).outlined(ground, 3)
        with canvas.placed(70, 69, scale=1.05):
            draw(canvas)

    atlas.sprite("icons", f"pb_{name}", 140, 148, sign)
