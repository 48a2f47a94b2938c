"""The game's logo, and pictures of modes without a park of their own."""
import math

from letters.glyphs import SPACING

from .atlas import picture
from .lettering import width_of, write
from .motifs import marks, shape
from .palette import light, shade
from .park_views import HEIGHT, WIDTH, landscape
from .parts import baseball, pinwheel, rays
from .quests import challenge, royale


def on_arch(canvas, text, x, top, radius, height, pen, draw):
    """Place letters on an arch with its top at (x, top). `draw` draws one letter around (0, 0)."""
    place = -width_of(text, height, pen) / 2
    for letter in text:
        width = width_of(letter, height, pen)
        angle = (place + width / 2) / radius
        with canvas.placed(x + radius * math.sin(angle), top + radius * (1 - math.cos(angle)), math.degrees(angle)):
            draw(letter)
        place += width + SPACING * height


def logo(canvas):
    """Draw SWINGVALE on an arch, with a pinwheel behind it and a ball that has just been hit."""
    pinwheel(canvas, 450, 176, 160, line=9)
    flight = "M600 190 C680 96 740 66 808 52 L812 76 C752 92 700 130 640 210 Z"
    canvas.path(flight).stroke("ink", 16).fill_across("tangerine", "sun", 640, 800)
    baseball(canvas, 826, 58, 36, line=8, stitches=30)
    on_arch(
        canvas, "SWINGVALE", 450, 186, 1150, 104, 0.235, lambda letter: write(canvas, letter, 0, 0, 104, "ink", 0.235, outline=16, drop=17)
    )
    on_arch(canvas, "SWINGVALE", 450, 186, 1150, 104, 0.235, lambda letter: write(canvas, letter, 0, 0, 104, ("white", "sun"), 0.235))
    canvas.path("M170 352 C340 304 560 304 730 352 L718 402 C550 356 350 356 182 402 Z").stroke("ink", 16).fill("coral")
    canvas.path("M186 358 C350 313 550 313 714 358").stroke("white", 3.5, 0.9, (12, 11))
    on_arch(canvas, "HOME RUN DUELS", 450, 345, 860, 25, 0.24, lambda letter: write(canvas, letter, 0, 0, 25, "white", 0.24))


def mode(canvas, park, colours, draw):
    """Draw a park in the colours of a mode, with the mode's icon in front."""
    with canvas.placed(scale=2):
        landscape(canvas, park)
        canvas.box(0, 0, WIDTH, HEIGHT).fill_down(colours[0], colours[1], 0, HEIGHT, 0.42, 0.16)
        rays(canvas, WIDTH / 2, HEIGHT / 2, 230, 16, alpha=0.22)
        with canvas.placed(WIDTH / 2, HEIGHT * 0.52, scale=1.5):
            draw(canvas)


def maker(canvas):
    """Draw the logo of the studio: a bird on a ball."""
    with canvas.placed(110, 100, scale=1.5):
        baseball(canvas, 0, 30, 30, line=4)
        shape(canvas, "M-24 -2 C-26 -34 20 -42 24 -12 L36 -6 L23 -1 C18 12 -16 14 -24 -2 Z", "tangerine", 4)
        shape(canvas, "M-18 -6 C-10 -20 6 -16 8 -4 C0 6 -14 4 -18 -6 Z", shade("tangerine"), 3)
        canvas.circle(13, -17, 3.6).fill("ink")
        marks(canvas, "M-24 -4 L-38 -14", "ink", 11)
        marks(canvas, "M-24 -4 L-38 -14", light("tangerine", 0.2), 5)
    write(canvas, "TAMRIK", 360, 100, 74, "ink", pen=0.2)


def build(atlas):
    picture("Texture/Title/Logo", 900, 420, logo)
    picture("Texture/Title/Tamrik", 560, 210, maker)
    for name, park, colours, draw in (
        ("BattleRoyale", "Lantern", ("violet", "coral"), royale),
        ("ChallengeMode", "Windmill", ("rival", "sky"), challenge),
    ):
        picture(f"Texture/StadiumImage/Thu_{name}", 640, 360, lambda canvas: mode(canvas, park, colours, draw))
