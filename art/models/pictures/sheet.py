"""Script that draws contact sheets, to check what was made: sheet.py FOLDER [KIND ...]."""
import json
import os
import sys
from pathlib import Path

import numpy as np
from PIL import Image, ImageOps

from cast import BATTERS
from output import ART
from palette import rgb
from stage import Figure, Stage, moved

MODEL = os.path.join(ART, 'Model')
WORN = [('handBatLeftDummy', 'Bat_Sunny'), ('hatDummy', 'Cap_Sunny'), ('goggleDummy', 'Gog_Sunny')]


def item_for(item, who):
    """Return the path of some gear, in the wearer's own colours if it exists in them."""
    own = f'{MODEL}/Gear/{item}_{who}.glb'
    return own if os.path.exists(own) else f'{MODEL}/Gear/{item}.glb'


def person(stage, name, worn=None):
    """Load a person with their gear. name: that of the file, such as H_Pippa."""
    worn, folder = worn or WORN, 'Batter' if name.startswith('H_') else 'Pitcher'
    clips = json.load(open(f'{MODEL}/{folder}/{name}.json'))['clipsFrom']
    gear = [(joint, item_for(item, name[2:])) for joint, item in worn] if folder == 'Batter' else []
    return Figure(stage, f'{MODEL}/{folder}/{name}.glb', f'{ART}/{clips}.glb', gear)


def names(folder, start):
    return sorted(path.stem for path in Path(MODEL, folder).glob(start + '*.glb'))


def open_park(stage, name):
    """Load a park, and return a function that draws it in its own light."""
    facts = json.load(open(f'{MODEL}/Park/{name}.json'))
    light, travelling = facts['light'], {traveller['mesh'] for traveller in facts['travellers']}
    # Travellers stand on the plate until the game moves them, and the game shows only one scoreboard.
    unseen = travelling | {'ScoreboardLeft'}
    park = stage.load(f'{MODEL}/Park/{name}.glb', without=unseen)
    colour = lambda text: rgb(text[1:])

    def draw():
        stage.set(sun=light['sun'], warm=light['lit'], cool=light['unlit'])
        stage.sky(*(colour(c) for c in light['sky']))
        stage.set(haze=(*colour(light['haze']), light['hazePerMetre']))
        stage.draw(park)
        stage.set(haze=(0, 0, 0, 0))
    return draw


def batting_view(stage, draw_park, hitter, clip='Stand_01', time=.2):
    stage.begin()
    stage.look((0, 1.3, -4), (0, 1, 0), 28)
    draw_park()
    place = moved(x=-1.1)
    stage.shadow(hitter, place, clip, time)
    stage.figure(hitter, place, clip, time)


def parks(stage, folder):
    pippa = person(stage, 'H_Pippa')
    sheet = Image.new('RGB', (1600, 450 * 5))
    for i, name in enumerate(('Windmill', 'Harbor', 'Maple', 'Snowcap', 'Lantern')):
        draw = open_park(stage, name)
        batting_view(stage, draw, pippa)
        sheet.paste(stage.picture().convert('RGB').resize((800, 450), Image.LANCZOS), (0, 450 * i))
        stage.begin()
        stage.look((0, 30, -36), (0, 5, 62), 44)
        draw()
        sheet.paste(stage.picture().convert('RGB').resize((800, 450), Image.LANCZOS), (800, 450 * i))
    sheet.save(folder + '/parks.png')


# Sets of gear: (bat, cap, goggles).
SETS = ('Sunny', 'Sunny', 'Sunny'), ('Crown', 'Crown', 'Star'), ('Candy', 'Ear', 'Heart'), ('Comet', 'Wing', 'Visor')


def at_the_plate(stage, folder):
    """Draw each batter as the player sees them, in four sets of gear: waiting, and watching the ball."""
    draw, cell = open_park(stage, 'Windmill'), (200, 225)
    who = names('Batter', 'H_')
    sheet = Image.new('RGB', (cell[0] * len(SETS) * 2, cell[1] * len(who)))
    for row, name in enumerate(who):
        for column, (bat, cap, goggles) in enumerate(SETS):
            someone = person(stage, name, [('handBatLeftDummy', 'Bat_' + bat), ('hatDummy', 'Cap_' + cap), ('goggleDummy', 'Gog_' + goggles)])
            for after, (clip, time) in enumerate((('Swing_Ready', .6), ('Swing_Center_Mid', .5))):
                batting_view(stage, draw, someone, clip, time)
                picture = stage.picture().convert('RGB').crop((0, 0, 800, 900)).resize(cell, Image.LANCZOS)
                if BATTERS[name[2:]].bats == 'Left':
                    picture = ImageOps.mirror(picture)
                sheet.paste(picture, ((column * 2 + after) * cell[0], row * cell[1]))
    sheet.save(folder + '/plate.png')


def poses(stage, folder):
    pippa = person(stage, 'H_Pippa')
    stage.set(sun=(-.50, .72, -.50), warm=(1, 1, 1), cool=(1, 1, 1))
    stage.begin((.55, .82, .78, 1))
    stage.look((0, 1.2, -8), (0, .95, 0), 20)
    for i, (clip, time, turn) in enumerate([('Lobby_Idle', .6, 180), ('Lobby_Idle', .6, 0), ('Stand_01', .1, 0), ('Swing_Center_Mid', .083, 0),
                                            ('Swing_Center_Mid', .083, 180)]):
        stage.figure(pippa, moved(x=(i - 2) * .95, turn=turn), clip, time, 2)
    stage.picture().save(folder + '/poses.png')


def row_of_people(stage, names_, clip, time, turn, lens=17, black=False):
    stage.begin((.62, .86, .82, 1) if not black else (1, 1, 1, 1))
    stage.look((0, 1.15, -8), (0, .98, 0), lens)
    if black:
        stage.set(flat_colour=(0, 0, 0, 1))
    for i, name in enumerate(names_):
        figure = person(stage, name)
        stage.figure(figure, moved(x=(i - (len(names_) - 1) / 2) * 4.1 / len(names_), turn=turn), clip, time, 0 if black else 2)
    stage.set(flat_colour=(0, 0, 0, 0))
    return stage.picture().convert('RGB')


def people(stage, folder, kind, clip, per_row=5):
    who = names(kind, 'H_' if kind == 'Batter' else 'P_')
    rows = [who[i:i + per_row] for i in range(0, len(who), per_row)]
    for label, turn, black in (('front', 180, False), ('side', 115, False), ('back', 0, False), ('black', 20, True)):
        sheet = Image.new('RGB', (stage.size[0], stage.size[1] * len(rows)))
        for i, row in enumerate(rows):
            sheet.paste(row_of_people(stage, row, 'Stand_01' if black and kind == 'Batter' else clip, .6, turn, black=black), (0, stage.size[1] * i))
        sheet.resize((sheet.width * 3 // 4, sheet.height * 3 // 4), Image.LANCZOS).save(f'{folder}/{kind.lower()}s-{label}.png')


def batters(stage, folder):
    people(stage, folder, 'Batter', 'Lobby_Idle')


def pitchers(stage, folder):
    people(stage, folder, 'Pitcher', 'Stand', 6)


def heads(stage, folder):
    """Draw all faces from the front to the side, as reward videos show them."""
    who, turns, cell = names('Batter', 'H_') + names('Pitcher', 'P_'), (0, 45, 70, 90, -45), 260
    stage.set(sun=(.5, .72, .5))
    sheet = Image.new('RGB', (cell * len(turns) * 3, cell * -(-len(who) // 3)))
    for i, name in enumerate(who):
        someone = person(stage, name, WORN[1:])
        clip = 'Lobby_Idle' if name.startswith('H_') else 'Stand'
        x, up, z = someone.body.file.placed(someone.clips.pose(clip, 0))['head'][:3, 3] * (1, 1, -1)
        for column, turn in enumerate(turns):
            stage.begin((.62, .86, .82, 1))
            way = np.radians(turn)
            middle = np.array([x, up + .24, z])
            stage.look(middle + np.array([np.sin(way), -.06, np.cos(way)]) * 6, middle, 10)
            stage.figure(someone, np.eye(4), clip, 0, 2)
            sheet.paste(stage.square(cell).convert('RGB'), ((i % 3 * len(turns) + column) * cell, i // 3 * cell))
    sheet.save(f'{folder}/heads.png')


def clips(stage, folder):
    """Draw seven moments of every clip, from where it's seen."""
    pippa = person(stage, 'H_Pippa')
    sheet = []
    for name in pippa.clips.clips:
        if 'Miss' in name and 'Center_Mid' not in name:
            continue
        length = max(times[-1] for _, _, times, _ in pippa.clips.clips[name])
        moments = (0, .04, .083, .125, .19, .4, length) if name.startswith('Swing_') and name != 'Swing_Ready' else np.linspace(0, length, 7)
        stage.begin((.62, .86, .82, 1))
        stage.look((0, 1.0, -9), (0, 1.0, 0), 31)
        for i, time in enumerate(moments):
            stage.figure(pippa, moved(x=(i - 3) * 1.25, turn=180 if 'Lobby' in name else 0), name, min(time, length), 1.5)
        w, h = stage.size
        sheet.append((name, stage.picture().convert('RGB').crop((0, h // 2 - 200, w, h // 2 + 190))))
    image = Image.new('RGB', (w, 195 * -(-len(sheet) // 2)))
    for i, (_, picture) in enumerate(sheet):
        image.paste(picture.resize((w // 2, 195), Image.LANCZOS), (i % 2 * w // 2, i // 2 * 195))
    image.save(f'{folder}/clips.png')
    print([name for name, _ in sheet])


def throws(stage, folder):
    """Draw each pitcher's wind-up and throw, seen from the plate."""
    sheet = []
    for name in names('Pitcher', 'P_'):
        someone = person(stage, name)
        stage.begin((.62, .86, .82, 1))
        stage.look((0, 1.0, -9), (0, 1.0, 0), 31)
        for i, time in enumerate((.35, .68, .84, .9, 1.0, 1.3, 1.7)):
            stage.figure(someone, moved(x=(i - 3) * 1.15, z=.6, turn=180), 'Pitching', time, 1.5)
        w, h = stage.size
        sheet.append(stage.picture().convert('RGB').crop((0, h // 2 - 200, w, h // 2 + 190)).resize((w // 2, 195), Image.LANCZOS))
    image = Image.new('RGB', (w, 195 * -(-len(sheet) // 2)))
    for i, picture in enumerate(sheet):
        image.paste(picture, (i % 2 * w // 2, i // 2 * 195))
    image.save(f'{folder}/throws.png')


def toys(stage, folder):
    """Draw all small things, each scaled to its cell."""
    for sheet_name, folders in (('toys', ('Ball', 'Box', 'Mission', 'Field', 'Treasure')), ('gear', ('Gear',))):
        stage.set(sun=(-.5, .72, .6))
        paths = [f'{MODEL}/{f}/{n}.glb' for f in folders for n in names(f, '') if not n.endswith('Clips') and 'Sunny_' not in n]
        cell, across = 200, 8
        sheet = Image.new('RGB', (cell * across, cell * -(-len(paths) // across)))
        for i, path in enumerate(paths):
            model = stage.load(path)
            points = np.concatenate([a['POSITION'] for _, a, _ in model.file.meshes()])
            middle, size = (points.max(0) + points.min(0)) / 2 * (1, 1, -1), np.linalg.norm(points.max(0) - points.min(0))
            lens = 20
            away = size / 2 / np.sin(np.radians(lens / 2)) * .92
            stage.begin((.62, .86, .82, 1))
            stage.look(middle + np.array([.45, .42, 1]) / 1.17 * away, middle, lens, near=away / 20, far=away * 4)
            stage.draw(model, line=2)
            sheet.paste(stage.square(cell).convert('RGB'), (i % across * cell, i // across * cell))
        sheet.save(f'{folder}/{sheet_name}.png')


SHEETS = {'parks': parks, 'poses': poses, 'batters': batters, 'pitchers': pitchers, 'toys': toys, 'clips': clips, 'throws': throws, 'heads': heads,
          'plate': at_the_plate}

if __name__ == '__main__':
    folder = sys.argv[1]
    os.makedirs(folder, exist_ok=True)
    stage = Stage(1600, 900, 1)
    for kind in sys.argv[2:] or SHEETS:
        stage.set(sun=(-.50, .72, -.50), warm=(1, 1, 1), cool=(1, 1, 1))
        SHEETS[kind](stage, folder)
