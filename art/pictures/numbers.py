"""Digits and signs as sprites, for flying scores and the first missions."""
from .lettering import width_of, write
from .parts import disc

SIGNS = {
    **{str(digit): str(digit) for digit in range(10)},
    "_comma": ",",
    "_plus": "+",
    "_minus": "−",
    "_x": "×",
    "_percent": "%",
    "_2p": ":",
    "_point": ".",
    "_rank": "#",
    "_slash": "/",
}
HEIGHT = 49


def build(atlas):
    for name, text in SIGNS.items():
        width = width_of(text, HEIGHT) + 18
        atlas.sprite(
            "numbers",
            f"number{name}",
            width,
            80,
            lambda canvas: write(canvas, text, width / 2, 36.5, HEIGHT, ("white", "sun"), outline=6, drop=7),
        )
    for digit in range(6):

        def mission(canvas):
            disc(canvas, 40, 40, 40, "coral" if digit else "sun", line=5, lip=6, shadow=False)
            write(canvas, str(digit), 40, 41, 42, "white", outline=5, drop=4)

        atlas.sprite("numbers", f"mission_num{digit}", 80, 80, mission, (6, 12, 6, 6))
