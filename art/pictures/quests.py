"""Icons for the tasks and rewards of quests."""
from . import motifs
from .atlas import picture
from .kit_cards import GRADES
from .landmarks import LANDMARKS
from .lettering import write
from .motifs import marks, shape
from .palette import light, shade
from .parts import pinwheel, seam, slab
from .treasure import coin, gem


def match(canvas):
    for turn, colour in ((-45, "wood"), (-135, "mint")):
        with canvas.placed(turn=turn):
            motifs.bat(canvas, colour, 94, 1.35)
    motifs.ball(canvas, 21)


def trophy(canvas):
    for side in (-1, 1):
        canvas.path("M24 -28 C50 -34 46 4 18 4", mirror=side < 0).stroke("ink", 14).stroke("sun", 6.5)
    shape(canvas, "M-9 10 L9 10 L11 28 L-11 28 Z", shade("sun"))
    shape(canvas, "M-28 -40 L28 -40 C30 -4 18 14 0 16 C-18 14 -30 -4 -28 -40 Z", "sun")
    canvas.path("M-18 -32 C-19 -14 -14 -2 -8 4").stroke(light("sun", 0.7), 6)
    canvas.box(-22, 27, 44, 14, 5).outlined("rival", motifs.LINE)


def win(canvas):
    trophy(canvas)
    with canvas.placed(0, -18):
        motifs.star(canvas, 12, "coral")


def royale(canvas):
    for x, y, colour in ((-22, -20, "coral"), (22, -20, "sun"), (-22, 22, "mint"), (22, 22, "rival")):
        canvas.circle(x, y, 18).outlined(colour, motifs.LINE)
        canvas.path(f"M{x - 10} {y - 6} C{x - 6} {y - 12} {x} {y - 13} {x + 4} {y - 12}").stroke("white", 4)
    with canvas.placed(0, 2):
        motifs.crown(canvas, size=0.66)


def challenge(canvas):
    """Draw the pitching machine."""
    marks(canvas, "M-18 14 L-30 40 M18 14 L30 40", "ink", 12)
    marks(canvas, "M-18 14 L-30 40 M18 14 L30 40", "stone", 5)
    canvas.box(-28, -26, 56, 44, 12).outlined("rival", motifs.LINE)
    canvas.circle(0, -4, 15).outlined("night", motifs.LINE)
    with canvas.placed(0, -4):
        motifs.ball(canvas, 10)
    shape(canvas, "M-16 -44 L16 -44 L10 -27 L-10 -27 Z", "coral")


def homerun(canvas):
    """Draw a ball that flies over the fence."""
    canvas.path("M-40 22 C-30 -30 0 -44 26 -24").stroke("ink", 13).stroke("sun", 6)
    with canvas.placed(26, -22):
        motifs.ball(canvas, 17)
    canvas.box(-44, 14, 88, 26, 6).outlined("wall", motifs.LINE)
    canvas.box(-44, 14, 88, 8, 4).fill("sun")
    marks(canvas, "M-20 24 L-20 39 M4 24 L4 39 M27 24 L27 39", shade("wall"), 4)


def perfect(canvas):
    motifs.target(canvas, 38)
    motifs.ball(canvas, 15)


def critical(canvas):
    motifs.flame(canvas)
    with canvas.placed(0, 9):
        motifs.ball(canvas, 17)


def predicted(canvas):
    """Draw a finger that points to where the ball will go."""
    with canvas.placed(-4, 10, -30):
        for colour, thickness in (("ink", 22), ("clay_light", 15)):
            marks(canvas, "M6 -10 L40 -10", colour, thickness)
            canvas.box(-26, -20, 36, 36, 12).stroke(colour, thickness - 15 if colour == "ink" else 0.1).fill(colour)
        marks(canvas, "M-2 2 L10 2 M-4 10 L6 10", shade("clay_light"), 4)
        canvas.box(-42, -20, 16, 36, 5).outlined("tangerine", motifs.LINE)
    with canvas.placed(30, -32):
        motifs.star(canvas, 13)


def cycling(canvas):
    for turn, colour in ((-52, "coral"), (0, "sun"), (52, "mint")):
        with canvas.placed(0, 30, turn - 90):
            with canvas.placed(34, 0):
                motifs.arrow(canvas, colour, 46, 11)
    with canvas.placed(0, 30):
        motifs.ball(canvas, 13)


def distance(canvas):
    with canvas.placed(0, 18):
        canvas.box(-44, -12, 88, 26, 5).outlined("sun", motifs.LINE)
        marks(canvas, "M-30 -9 L-30 3 M-15 -9 L-15 -1 M0 -9 L0 3 M15 -9 L15 -1 M30 -9 L30 3", "ink", 4)
    canvas.path("M-38 0 C-20 -46 16 -44 32 -20").stroke("ink", 5, dash=(9, 10))
    with canvas.placed(32, -16):
        motifs.ball(canvas, 14)


def combo(canvas):
    write(canvas, "×3", 0, 2, 52, ("white", "sun"), outline=6, drop=6, lean=0.1)


def cap(canvas):
    shape(canvas, "M-36 12 C-38 -40 30 -44 32 8 Z", "tangerine")
    shape(canvas, "M-10 10 C10 0 46 6 48 18 C38 26 -4 26 -10 10 Z", shade("tangerine"))
    canvas.circle(-3, -28, 5).outlined("mint", 3)
    canvas.path("M-24 -2 C-22 -16 -16 -22 -8 -24").stroke(light("tangerine", 0.6), 5)


def goggles(canvas):
    marks(canvas, "M-38 -4 L38 -4", "ink", 20)
    marks(canvas, "M-38 -4 L38 -4", "tangerine", 12)
    for x in (-19, 19):
        canvas.circle(x, 0, 20).outlined("white", motifs.LINE)
        canvas.circle(x, 0, 14).fill("mint")
        canvas.circle(x - 5, -6, 4.5).fill("white")


def bat(canvas):
    with canvas.placed(turn=-45):
        motifs.bat(canvas, "wood", 100, 1.5)


def batter(canvas):
    shape(canvas, "M-34 40 C-34 12 34 12 34 40 Z", "white")
    canvas.circle(0, -2, 25).outlined("clay_light", motifs.LINE)
    shape(canvas, "M-27 -8 C-26 -42 26 -42 27 -8 C10 -14 -10 -14 -27 -8 Z", "tangerine")
    shape(canvas, "M-30 -8 C-14 -17 14 -17 30 -8 C24 0 -24 0 -30 -8 Z", shade("tangerine"))
    for x in (-8, 8):
        canvas.circle(x, 5, 3.4).fill("ink")
    canvas.arc(0, 8, 8, 20, 160).stroke("ink", 3.5)


def skill(canvas):
    canvas.circle(0, 0, 38).outlined("cream", motifs.LINE)
    canvas.circle(0, 0, 30).outlined("rival", 2.5)
    motifs.bolt(canvas, size=0.62)


def present(canvas):
    """Draw the daily box, in its paper and ribbon."""
    shape(canvas, "M-34 -12 L34 -12 L34 34 C34 38 31 40 28 40 L-28 40 C-31 40 -34 38 -34 34 Z", "cream")
    canvas.box(-40, -26, 80, 20, 6).outlined("white", motifs.LINE)
    canvas.box(-7, -26, 14, 66).fill("coral")
    for side in (-1, 1):
        shape(canvas, f"M0 -26 C{side * 6} -48 {side * 34} -50 {side * 32} -36 C{side * 30} -26 {side * 12} -26 0 -26 Z", "coral", 3)


def box(canvas):
    """Draw a stitched chest with a pinwheel on its clasp."""
    canvas.box(-38, -4, 76, 40, 7).outlined("rival", motifs.LINE)
    shape(canvas, "M-40 -4 C-40 -40 40 -40 40 -4 Z", "rival")
    canvas.path("M-30 -12 C-28 -24 -18 -28 -6 -29").stroke(light("rival", 0.5), 5)
    canvas.box(-42, -9, 84, 12, 4).outlined("sun", 3)
    marks(canvas, "M-32 28 L32 28", "white", 3)
    canvas.circle(0, 2, 15).outlined("cream", 3)
    pinwheel(canvas, 0, 2, 12, line=1.5)


def cards(canvas):
    for x, y, turn, colour in ((-13, 2, -14, "coral"), (13, 2, 12, "rival")):
        with canvas.placed(x, y, turn):
            canvas.box(-22, -31, 44, 62, 8).outlined("white", motifs.LINE)
            canvas.box(-17, -26, 34, 52, 5).fill(colour)
            pinwheel(canvas, 0, 0, 15, ("sun", "white"), line=0)


def ball(canvas):
    motifs.ball(canvas, 36)


QUESTS = {
    "match": match,
    "win": win,
    "royale": royale,
    "challenge": challenge,
    "homerun": homerun,
    "perfect": perfect,
    "critical": critical,
    "predicted": predicted,
    "cycling": cycling,
    "distance": distance,
    "combo": combo,
    "batter": batter,
    "bat": bat,
    "cap": cap,
    "goggles": goggles,
    "skill": skill,
    "box": box,
    "card": cards,
    "trophy": trophy,
    **LANDMARKS,
}
GIFTS = {"Q_Gold": coin, "Q_Gem": gem, "Q_Box": present}


def build(atlas):
    for name, draw in QUESTS.items():

        def sprite(canvas):
            with canvas.placed(46, 46, scale=0.9):
                draw(canvas)

        atlas.sprite("icons", f"q_{name}", 92, 92, sprite)
    for name, draw in GIFTS.items():

        def gift(canvas):
            with canvas.placed(80, 80, scale=1.6):
                draw(canvas)

        picture(f"Texture/Quest/{name}", 160, 160, gift)
    for grade in ("normal", "minor", "major", "allstar"):
        picture(f"Texture/Quest/Q_Icon_{grade}", 160, 160, lambda canvas: card_pack(canvas, GRADES[grade][0]))


def card_pack(canvas, colour):
    """Draw three card backs in the colour of their grade."""
    for x, turn in ((-26, -16), (26, 16), (0, 0)):
        with canvas.placed(80 + x, 82, turn, 0.86):
            slab(canvas, -38, -54, 76, 102, 12, colour, lip=6, shadow=False)
            seam(canvas, -31, -47, 62, 88, 7, "white", 2.5, (7, 7))
            pinwheel(canvas, 0, -3, 22, ("white", "cream"), line=2.5)
