"""Script that draws all flat pictures, or only the modules given as arguments. The index of sprites needs all of them."""
import sys

from . import (
    backdrops,
    balls,
    effects,
    emoticons,
    flags,
    kit_buttons,
    kit_cards,
    kit_frames,
    kit_gauges,
    leagues,
    menu_icons,
    numbers,
    park_views,
    play_marks,
    quests,
    shop_pictures,
    signboards,
    signs,
    skill_icons,
    small_icons,
    snow,
    standings,
    title,
    treasure,
)
from .atlas import Atlas

SUBJECTS = (
    kit_buttons,
    kit_cards,
    kit_frames,
    kit_gauges,
    signs,
    play_marks,
    effects,
    snow,
    skill_icons,
    balls,
    treasure,
    quests,
    numbers,
    standings,
    leagues,
    flags,
    emoticons,
    small_icons,
    park_views,
    shop_pictures,
    signboards,
    menu_icons,
    title,
    backdrops,
)

if __name__ == "__main__":
    atlas = Atlas()
    wanted = sys.argv[1:]
    subjects = {subject.__name__.split(".")[-1]: subject for subject in SUBJECTS}
    if unknown := set(wanted) - set(subjects):
        sys.exit(f"There is no subject {', '.join(sorted(unknown))}. Available: {', '.join(subjects)}.")
    for name, subject in subjects.items():
        if not wanted or name in wanted:
            subject.build(atlas)
    if not wanted:
        atlas.write_index()
    print(f"{len(atlas.names)} sprites drawn")
