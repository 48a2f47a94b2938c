"""Emblems of the leagues and the world ranking. Shields show the group, dots the step, wings and crowns the best leagues."""
import numpy as np
from PIL import Image

from .atlas import ART, picture
from .canvas import Canvas
from .lettering import write
from .motifs import shape
from .palette import light, shade
from .parts import disc, pinwheel, rays, star

GROUPS = {  # colour of the shield, colours of the pinwheel, extras: 0 none, 1 wings, 2 wings and crown
    "Rookie": ("grass_deep", ("wood", "white"), 0),
    "Single": ("sky", ("cream", "white"), 0),
    "Pro": ("mint", ("sun", "white"), 1),
    "Major": ("coral", ("sun", "white"), 1),
    "World": ("sun", ("coral", "cream"), 2),
}
LEAGUES = ["Rookie", *(f"{group}{step}" for group in ("Single", "Pro", "Major", "World") for step in (1, 2, 3))]
GLOBAL = {
    "Global": ("rival", ""),
    "GlobalTop100": ("stone", "100"),
    "GlobalTop50": ("mint", "50"),
    "GlobalTop10": ("coral", "10"),
    "GlobalTop3": ("bronze", "3"),
    "GlobalTop2": ("silver", "2"),
    "GlobalTop1": ("gold", "1"),
}
SHIELD = "M0 -50 C15 -43 30 -42 43 -42 C47 5 36 33 0 53 C-36 33 -47 5 -43 -42 C-30 -42 -15 -43 0 -50 Z"
WING = "M25 24 C42 16 66 0 74 -34 C62 -27 52 -27 44 -29 L18 -22 Z"
CROWN = "M-23 6 L-28 -21 L-12 -7 L0 -28 L12 -7 L28 -21 L23 6 Z"


def build(atlas):
    for league in LEAGUES:
        group, step = (league, 0) if league == "Rookie" else (league[:-1], int(league[-1]))
        with_grey(f"Texture/LeagueEmblem/Thu_Emblem_{league}", lambda canvas: emblem(canvas, group, step))
        picture(f"Texture/LeagueFlag/Thu_Flag_{league}", 160, 200, lambda canvas: pennant(canvas, group, step))
        atlas.sprite("icons", f"league_{league}", 96, 80, lambda canvas: small_emblem(canvas, group, step))
    for name, (colour, number) in GLOBAL.items():
        with_grey(f"Texture/GlobalThumnail/Thu_Emblem_{name}", lambda canvas: world(canvas, colour, number))
    for name, group in (("rookie", "Rookie"), ("single", "Single"), ("pro", "Pro"), ("major", "Major"), ("world", "World")):
        atlas.sprite("icons", f"back_deco_{name}", 280, 220, lambda canvas: backdrop(canvas, GROUPS[group][0]))


def with_grey(path, draw):
    """Save a picture, and a grey one with "_G" in its name, for leagues that aren't reached yet."""
    canvas = Canvas(224, 192, 1.0)
    with canvas.placed(112, 108, scale=1.26):
        draw(canvas)
    canvas.save(ART / f"{path}.png")
    pixels = np.array(canvas.image()).astype(float)
    brightness = (pixels[..., :3] @ [0.30, 0.59, 0.11] / 255)[..., None]
    dark, bright = (np.array([int(code[i : i + 2], 16) for i in (0, 2, 4)]) for code in ("33345F", "C3C4E2"))
    pixels[..., :3] = dark + (bright - dark) * brightness
    Image.fromarray(pixels.round().astype(np.uint8)).save(ART / f"{path}_G.png", optimize=True)


def small_emblem(canvas, group, step):
    with canvas.placed(48, 43, scale=0.60):
        emblem(canvas, group, step, 5.5)


def emblem(canvas, group, step, line=4.0):
    colour, blades, honours = GROUPS[group]
    if honours:
        wing_pair(canvas, "cream" if honours == 1 else "wood", line)
    shape(canvas, SHIELD, shade(colour), line)
    with canvas.placed(0, -2, scale=0.92):
        canvas.path(SHIELD).fill(colour)
        with canvas.clipped():
            canvas.box(-60, -60, 120, 34).fill(light(colour, 0.35))
    with canvas.placed(0, -1.5, scale=0.72):
        canvas.path(SHIELD).fill(shade(colour))
    pinwheel(canvas, 0, -8, 24, blades, line=2.5)
    for dot in range(step):
        canvas.circle((dot - (step - 1) / 2) * 13, 26, 5).fill("white")
    if honours == 2:
        with canvas.placed(0, -48):
            shape(canvas, CROWN, "sun", line)
            canvas.circle(0, -4, 4).fill("coral")


def wing_pair(canvas, colour, line):
    for side in (1, -1):
        canvas.path(WING, mirror=side < 0).stroke("ink", line * 2).fill(colour)
        canvas.path("M56 -6 L40 -1 M66 -20 L44 -14", mirror=side < 0).stroke(shade(colour), 3.5)


def pennant(canvas, group, step):
    """Draw a hanging flag in the league's colours."""
    colour, blades, _ = GROUPS[group]
    cloth = "M20 22 L140 22 L140 168 L80 146 L20 168 Z"
    canvas.path(cloth).stroke("ink", 10).fill(colour)
    with canvas.clipped():
        canvas.box(0, 22, 160, 10).fill(shade(colour))
        canvas.box(110, 22, 30, 160).fill(shade(colour), 0.5)
    canvas.path("M32 36 L32 150 M128 36 L128 150").stroke("white", 3.5, 0.9, (10, 9))
    canvas.box(8, 10, 144, 14, 7).outlined("wood", 5)
    pinwheel(canvas, 80, 84, 38, blades, line=3)
    for dot in range(step):
        canvas.circle(80 + (dot - (step - 1) / 2) * 18, 134, 6).fill("white")


def world(canvas, colour, number):
    """Draw a globe of ball leather with a ribbon for the rank."""
    wing_pair(canvas, "cream", 4)
    disc(canvas, 0, -4, 42, colour, lip=6, shadow=False)
    canvas.circle(0, -4, 33).fill(shade(colour))
    canvas.path("M-33 -4 L33 -4 M0 -37 C-22 -24 -22 16 0 29 C22 16 22 -24 0 -37 M-28 -21 L28 -21 M-28 13 L28 13").stroke(
        light(colour, 0.4), 3.5
    )
    pinwheel(canvas, 0, -6, 20, line=2.5)
    if number:
        canvas.box(-30, 24, 60, 26, 10).outlined("coral" if colour != "coral" else "rival", 4)
        write(canvas, number, 0, 37, 15, "white")
    if number == "1":
        with canvas.placed(0, -50):
            shape(canvas, CROWN, "sun", 4)


def backdrop(canvas, colour):
    """Draw soft light in the league's colour, as the background of its emblem."""
    canvas.box(0, 0, 280, 220, 26).fill_down(shade(colour), light(colour, 0.2), 0, 220)
    with canvas.clipped():
        rays(canvas, 140, 110, 240, 14, alpha=0.14)
        for x, y, radius in ((36, 40, 12), (244, 34, 9), (250, 176, 12), (30, 180, 9)):
            star(canvas, x, y, radius, "white", line=0)
