"""Progress bars. The empty bar has the outline. The fill lies inside, and can be as short as it's high."""
from .palette import light, shade

HEIGHTS = {"S": (18, 4), "M": (22, 3), "L": (26, 4), "XL": (38, 5)}  # name: (height, line)
FILLS = ("mint", "sky", "sun", "tangerine", "rival", "coral", "violet")


def build(atlas):
    for size, (height, line) in HEIGHTS.items():
        radius = height / 2
        width = height + 8

        def back(canvas):
            canvas.box(-line, -line, width + 2 * line, height + 2 * line, radius + line).fill("ink")
            canvas.box(0, 0, width, height, radius).fill("night")

        atlas.sprite("ui", f"gauge_back_{size}", width, height, back, line, corner=(radius + 2, radius - 1, radius + 2, radius - 1))

        for colour in FILLS:

            def fill(canvas):
                canvas.box(0, 0, width, height, radius).fill(shade(colour))
                with canvas.clipped():
                    canvas.box(0, -height * 0.18, width, height, radius).fill(colour)
                canvas.box(height * 0.35, height * 0.18, width - height * 0.7, height * 0.18, height * 0.09).fill(light(colour, 0.5))

            atlas.sprite("ui", f"gauge_{colour}_{size}", width, height, fill, corner=(radius + 2, radius - 1, radius + 2, radius - 1))
