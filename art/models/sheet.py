"""Contact sheets, for looking at what was made: sheet.py FOLDER [KIND ...] writes them there."""
import json
import os
import sys

from PIL import Image

from animate import ART
from palette import rgb
from stage import Figure, Stage, moved

MODEL = os.path.join(ART, 'Model')
WORN = [('handBatLeftDummy', 'Bat_Sunny'), ('hatDummy', 'Cap_Sunny'), ('goggleDummy', 'Gog_Sunny')]


def person(stage, name, worn=WORN):
    """name: that of the file, such as H_Pippa"""
    folder = 'Batter' if name.startswith('H_') else 'Pitcher'
    clips = json.load(open(f'{MODEL}/{folder}/{name}.json'))['clipsFrom']
    gear = [(joint, f'{MODEL}/Gear/{item}.glb') for joint, item in worn] if folder == 'Batter' else []
    return Figure(stage, f'{MODEL}/{folder}/{name}.glb', f'{ART}/{clips}.glb', gear)


def names(folder, start):
    return sorted(f[:-4] for f in os.listdir(f'{MODEL}/{folder}') if f.startswith(start) and f.endswith('.glb'))




def open_park(stage, name):
    """the park, and a function that draws it under its own light"""
    park = stage.load(f'{MODEL}/Park/{name}.glb')
    light = json.load(open(f'{MODEL}/Park/{name}.json'))['light']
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


def poses(stage, folder):
    pippa = person(stage, 'H_Pippa')
    stage.set(sun=(-.50, .72, -.50), warm=(1, 1, 1), cool=(1, 1, 1))
    stage.begin((.55, .82, .78, 1))
    stage.look((0, 1.2, -8), (0, .95, 0), 20)
    for i, (clip, time, turn) in enumerate([('Lobby_Idle', .6, 180), ('Lobby_Idle', .6, 0), ('Stand_01', .1, 0), ('Swing_Center_Mid', .083, 0), ('Swing_Center_Mid', .083, 180)]):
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
    for label, turn, black in (('front', 180, False), ('side', 115, False), ('back', 0, False), ('black', 160, True)):
        sheet = Image.new('RGB', (stage.size[0], stage.size[1] * len(rows)))
        for i, row in enumerate(rows):
            sheet.paste(row_of_people(stage, row, clip, .6, turn, black=black), (0, stage.size[1] * i))
        sheet.resize((sheet.width * 3 // 4, sheet.height * 3 // 4), Image.LANCZOS).save(f'{folder}/{kind.lower()}s-{label}.png')


def batters(stage, folder):
    people(stage, folder, 'Batter', 'Lobby_Idle')


def pitchers(stage, folder):
    people(stage, folder, 'Pitcher', 'Stand', 6)


SHEETS = {'parks': parks, 'poses': poses, 'batters': batters, 'pitchers': pitchers}

if __name__ == '__main__':
    folder = sys.argv[1]
    os.makedirs(folder, exist_ok=True)
    stage = Stage(1600, 900, 1)
    for kind in sys.argv[2:] or SHEETS:
        SHEETS[kind](stage, folder)
