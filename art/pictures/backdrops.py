"""Soft backdrops for whole screens: orange for the player, blue for the opponent, and others for rewards."""
import numpy as np
from PIL import Image

from .atlas import ART
from .canvas import Canvas
from .palette import rgb
from .parts import rays

WIDTH, HEIGHT = 960, 540
TONES = {  # from dark to light
    "Own": ("#C73F2E", "ember", "tangerine", "#FFA63A", "#FFD27A"),
    "Other": ("#25277E", "rival_deep", "rival", "#6F86FA", "#A9CBFF"),
    "OtherDim": ("ink", "#2C2E72", "#393C8E", "#474CA6", "#6670C4"),
    "OwnDim": ("#4E1440", "#7C1D49", "#A5284F", "#C63F49", "#E2694A"),
    "Coral": ("#A52A4C", "#DC3E58", "coral", "#FF7F85", "#FFB2AC"),
    "Sun": ("#D07C12", "#F0A31C", "sun", "#FFDA62", "#FFEDAE"),
    "Mint": ("#0B6E66", "#139582", "mint", "#4FD8BC", "#A4F0DC"),
    "Night": ("ink", "#2C2E72", "night", "#5A5CA8", "#8B8FD0"),
}


def light():
    """Return the brightness of a backdrop. It's highest where the rays begin, and falls towards the edges."""
    x, y = np.meshgrid(np.linspace(-1, 1, WIDTH), np.linspace(0, 1, HEIGHT) * 1.2 - 0.5)
    return 0.72 - 0.3 * np.clip(np.hypot(x, y), 0, 1.2)


def toned(brightness, colours):
    steps = np.linspace(0, 1, len(colours))
    channels = [np.interp(brightness, steps, [rgb(colour)[channel] for colour in colours]) for channel in range(3)]
    return Image.fromarray((np.stack(channels, axis=-1) * 255).round().astype(np.uint8)).convert("RGBA")


def with_rays(image, x, y, alpha):
    canvas = Canvas(WIDTH, HEIGHT, 1.0)
    rays(canvas, x, y, 1100, 16, alpha=alpha, turn=6)
    image.alpha_composite(canvas.image())
    return image


def save(image, name):
    path = ART / "Texture" / "Screen" / f"{name}.png"
    path.parent.mkdir(parents=True, exist_ok=True)
    image.convert("RGB").save(path, optimize=True)


def reward():
    """Return the backdrop for rewards, from yellow over coral to violet."""
    canvas = Canvas(WIDTH, HEIGHT, 1.0)
    canvas.box(0, 0, WIDTH, HEIGHT).fill_round(
        360, 212, 720, ((0, "#FFD45A", 1), (0.16, "#FFA63A", 1), (0.36, "coral", 1), (0.62, "#8B3FB0", 1), (1, "#3A2F86", 1))
    )
    rays(canvas, 360, 212, 1100, 18, alpha=0.16, turn=4)
    return canvas.image()


def build(atlas):
    brightness = light()
    for name, colours in TONES.items():
        save(with_rays(toned(brightness, colours), WIDTH / 2, HEIGHT * 0.42, 0.12 if "Dim" not in name else 0.05), name)
    save(reward(), "Reward")
