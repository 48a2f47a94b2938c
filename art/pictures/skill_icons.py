"""Pictures of the skills, in the three sizes that the game uses."""
from . import skills_batting, skills_defence, skills_own, skills_pranks  # noqa: F401  (each registers its pictures)
from .atlas import picture
from .skill_badge import PICTURES, badge


def build(atlas):
    for name in PICTURES:
        atlas.sprite("icons", f"{name}_S", 92, 92, lambda canvas: badge(canvas, 46, 46, 46, name), (4, 8, 4, 4))
        picture(f"Texture/Skill/{name}", 128, 128, lambda canvas: badge(canvas, 64, 62, 56, name))
        picture(f"Texture/CardThumnail/{name}_L", 192, 192, lambda canvas: badge(canvas, 96, 92, 84, name))
