"""Screens in the parks, placeholders for faces, and the icon of the program."""
from .atlas import ART, picture
from .canvas import Canvas
from .motifs import marks, shape, target
from .palette import light, shade
from .parts import baseball, pinwheel, rays, seam
from .skill_icons import PICTURES
from .treasure import coin, gem

PRANKS = ("Ink", "Glue", "Ice", "Heckle", "Jitters", "Chaos", "Curse", "Stun")


def build(atlas):
    for prank in PRANKS:
        ground, draw = PICTURES[f"Sk_{prank}"]
        for number, show in enumerate((draw, target, draw), 1):
            picture(
                f"Texture/StadiumDisplay/Disp_{prank}{number}",
                192,
                192,
                lambda canvas: board(canvas, ground if number < 3 else "sun", show),
            )
    for prize, ground, draw in (("Gold", "tangerine", coin), ("Gem", "rival", gem)):
        for number, show in enumerate((draw, target, draw), 1):
            picture(
                f"Texture/StadiumDisplay/Display_Single_{prize}{number}",
                192,
                192,
                lambda canvas: board(canvas, ground if number < 3 else "sun", show),
            )
    picture("Texture/Face/char_default", 192, 192, nobody)
    picture("Texture/Face/Face_Windmill", 192, 192, lambda canvas: portrait(canvas, "sky", "sky_low", mill))
    picture("Texture/Face/Face_Coin", 192, 192, lambda canvas: portrait(canvas, "rival", "sky", lucky_coin))
    canvas = Canvas(256, 256, 1)
    program_icon(canvas)
    program = ART.parents[1] / "src/Swingvale"
    canvas.save(program / "Swingvale256.png")
    # The icon isn't compressed. Otherwise, the SDK wouldn't compress the program, because that would save too little, and older
    # versions of Wine can't start uncompressed programs.
    canvas.image().save(program / "Swingvale.ico", bitmap_format="bmp")


def board(canvas, ground, draw):
    canvas.box(0, 0, 192, 192).fill_down(shade(ground), light(ground, 0.2), 0, 192)
    rays(canvas, 96, 96, 150, 12, alpha=0.13)
    seam(canvas, 11, 11, 170, 170, 16, "white", 4, (13, 12))
    with canvas.placed(96, 96, scale=1.55):
        draw(canvas)


def portrait(canvas, upper, lower, draw):
    canvas.box(0, 0, 192, 192).fill_down(upper, lower, 0, 192)
    draw(canvas)


def nobody(canvas):
    """Draw the silhouette of an unknown player with a cap."""
    canvas.box(0, 0, 192, 192).fill_down("stone", light("stone", 0.4), 0, 192)
    with canvas.placed(96, 104, scale=1.5):
        canvas.path("M-52 62 C-50 24 50 24 52 62 Z").fill("stone_deep")
        canvas.circle(0, -2, 33).fill("stone_deep")
        canvas.path("M-35 -10 C-36 -54 36 -54 35 -10 Z").fill(shade("stone"))
        canvas.path("M-38 -8 C-20 -20 20 -20 38 -8 C30 0 -30 0 -38 -8 Z").stroke(shade("stone"), 3).fill(shade("stone"))


def mill(canvas):
    canvas.path("M0 150 C60 120 130 124 192 152 L192 192 L0 192 Z").fill("grass")
    shape(canvas, "M72 178 L82 84 L110 84 L120 178 Z", "cream", 4)
    shape(canvas, "M70 86 L96 58 L122 86 Z", "coral", 4)
    pinwheel(canvas, 96, 80, 64, line=4)
    marks(canvas, "M88 178 L88 156 C88 146 104 146 104 156 L104 178", "wood_deep", 6)


def lucky_coin(canvas):
    rays(canvas, 96, 100, 180, 14)
    with canvas.placed(96, 96, scale=1.65):
        coin(canvas)


def program_icon(canvas):
    """Draw the pinwheel with a ball as its hub, on a tangerine background with a seam."""
    canvas.box(6, 6, 244, 244, 62).fill("ink")
    canvas.box(16, 16, 224, 224, 52).fill(shade("tangerine"))
    canvas.box(16, 16, 224, 210, 52).fill_down("sun", "tangerine", 10, 200)
    with canvas.clipped():
        rays(canvas, 128, 122, 200, 12, alpha=0.2)
    seam(canvas, 28, 28, 200, 188, 42, "cream", 6, (17, 16))
    pinwheel(canvas, 128, 122, 84, line=8)
    baseball(canvas, 128, 122, 27, line=7, stitches=26)
