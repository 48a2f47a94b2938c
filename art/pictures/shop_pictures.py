"""Packages of the shop with their ribbons, backs of cards, and backgrounds of portraits."""
from . import quests
from .atlas import picture
from .balls import ball
from .kit_cards import GRADES
from .palette import light, shade
from .parts import pinwheel, rays, seam, slab
from .treasure import coin, gem

CARD_BACKS = {
    **{f"Thu_Card_{grade.capitalize()}": colours[:2] for grade, colours in GRADES.items()},
    "Thu_Card_Gold": ("sun", "tangerine"),
    "Thu_Card_Cash": ("mint", "rival"),
}


def on_ball(name):
    def draw(canvas):
        with canvas.placed(scale=0.62):
            ball(canvas, name)

    return draw


PACKAGES = {  # background colour, its deeper partner, (function, x, y, size, turn) from back to front
    "Pack_Starter": ("sky", "rival", ((quests.box, 0, 2, 1.75, 0), (gem, -112, 10, 1.15, -8), (coin, 112, 14, 1.1, 0))),
    "Pack_Slugger": (
        "tangerine",
        "#C73F2E",
        ((quests.cards, -116, 2, 1.25, -8), (quests.bat, -34, 0, 1.3, 0), (quests.box, 58, 6, 1.5, 0), (gem, 140, 14, 0.95, 8)),
    ),
    "Pack_Gear": ("mint", "wall", ((quests.cap, -98, -2, 1.6, -6), (quests.goggles, 26, 8, 1.4, 6), (coin, 128, 14, 1.0, 0))),
    "Pack_Balls": (
        "violet",
        "#4B3A9C",
        (
            (on_ball("Drum"), -112, -6, 1.3, 0),
            (on_ball("Star"), 112, -6, 1.3, 0),
            (on_ball("Cloud"), 0, 14, 1.45, 0),
        ),
    ),
    "Pack_Festival": (
        "coral",
        "#8E2C86",
        (
            (quests.cards, -122, 2, 1.25, -8),
            (quests.box, -12, 2, 1.7, 0),
            (on_ball("Moon"), 92, 0, 1.1, 0),
            (gem, 146, 26, 0.8, 8),
        ),
    ),
    "Pack_Monthly": ("sun", "tangerine", ((gem, -98, 6, 1.35, -8), (gem, 6, -6, 1.7, 0), (gem, 108, 8, 1.35, 8))),
}
BANNER = 400, 190

# In the shop, a package is an empty background, on which the game shows the contents.
STAGE = 560, 446

# The things on a banner are smaller and lower, to stay clear of the two arrows at its edges.
LOWER, SHARE = 10, 0.84


def stage(canvas, name, width, height):
    colour, deep, _ = PACKAGES[name]
    canvas.box(5, 5, width - 10, height - 10, 24).stroke("ink", 9).fill_down(deep, light(colour, 0.25), 0, height)
    with canvas.clipped():
        rays(canvas, width / 2, height * 0.6, width * 0.8, 18, alpha=0.15)


def banner(canvas, name):
    width, height = BANNER
    stage(canvas, name, width, height)
    with canvas.placed(width / 2, height - 26, stretch=0.1):
        canvas.circle(0, 0, 170).fill("ink", 0.22)
    for draw, x, y, size, turn in PACKAGES[name][2]:
        with canvas.placed(width / 2 + x * SHARE, height / 2 + LOWER + y * SHARE, turn, size * SHARE):
            draw(canvas)


def ribbon(canvas, colour):
    """Draw one half of the ribbon for the price. The game mirrors it for the other half."""
    canvas.path("M8 8 L120 8 L120 56 L8 56 L22 32 Z").stroke("ink", 8).fill(colour)
    canvas.box(20, 12, 100, 6, 3).fill(light(colour, 0.4))
    canvas.box(116, 0, 12, 64).fill(colour)


def tail(canvas, colour):
    canvas.path("M6 6 L42 6 L42 74 L24 60 L6 74 Z").stroke("ink", 7).fill(shade(colour))


def card_back(canvas, colour, deep):
    slab(canvas, 8, 6, 160, 216, 20, colour, lip=7, line=5, shadow=False)
    seam(canvas, 16, 14, 144, 200, 14, "white", 2.6, (9, 8), 0.9)
    canvas.box(24, 22, 128, 184, 10).outlined(deep, 3)
    with canvas.clipped():
        rays(canvas, 88, 114, 180, 14, alpha=0.14)
    pinwheel(canvas, 88, 114, 46, ("white", light(colour, 0.5)), line=4)


def ground(canvas, colour, deep):
    canvas.box(0, 0, 256, 256).fill_down(deep, light(colour, 0.35), 0, 256)
    rays(canvas, 128, 160, 280, 14)


def build(atlas):
    for name, (colour, _, _) in PACKAGES.items():
        picture(f"Texture/Banner/{name}", *BANNER, lambda canvas: banner(canvas, name))
        picture(f"Texture/ShopThumnail/{name}", *STAGE, lambda canvas: stage(canvas, name, *STAGE))
        ribbon_colour = "coral" if colour != "coral" else "rival"
        picture(f"Texture/ShopThumnail/{name}_ribbon", 128, 64, lambda canvas: ribbon(canvas, ribbon_colour))
        picture(f"Texture/ShopThumnail/{name}_tail", 48, 80, lambda canvas: tail(canvas, ribbon_colour))
    for name, (colour, deep) in CARD_BACKS.items():
        picture(f"Texture/ThumbnailEtc/{name}", 176, 232, lambda canvas: card_back(canvas, colour, deep))
    for grade, (colour, deep, _) in GRADES.items():
        picture(f"Texture/OpponentView/P_BG_{grade.capitalize()}", 256, 256, lambda canvas: ground(canvas, colour, deep))
