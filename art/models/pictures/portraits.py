"""Script that renders pictures of the models for cards, faces, boxes, the shop and the parks.

It reads detailed models from the folder in ART_FOLDER, and writes to content/art/Texture. Names as arguments limit it to those.
"""
import os
import sys

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageOps

import sheet
from body import BUILDS
from cast import BATTERS, PITCHERS
from gestures import gestures
from glbread import Glb
from make_clips import write_clips
from notes import note
from palette import rgb
from sheet import MODEL, open_park, person
from stage import Figure, Stage, moved
from styles import PARKS

OUT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', '..', 'content', 'art', 'Texture')
FRONT_SUN, TOYS_SUN = (-.50, .72, -.50), (-.45, .75, -.48)
WANTED = sys.argv[1:]


def names(folder, start=''):
    return [name for name in sheet.names(folder, start) if not WANTED or name in WANTED or name[2:] in WANTED]


def save(picture, name, colours=0):
    """Save a picture. colours: size of its palette, for large soft pictures."""
    path = os.path.join(OUT, name + '.png')
    os.makedirs(os.path.dirname(path), exist_ok=True)
    if colours:
        picture = picture.convert('RGB').quantize(colours, Image.Quantize.MEDIANCUT, dither=Image.Dither.FLOYDSTEINBERG)
    picture.save(path, optimize=True)
    note(OUT, name)


def side(who):
    """Return how far a person is turned, in degrees.

    Some look the other way, for their hair or for variety. They are listed by name, so that a new person doesn't turn others.
    """
    return -14 if who[2:] in ('Fenn', 'Wren', 'Malia', 'Oska', 'Willow', 'Gus', 'Maple', 'Dario', 'Sable', 'Twist') else 14


def figure(stage, who, clip, time, up, height, line=2.6, worn=None, someone=None):
    """Draw a person without a background. up: metres from the head's joint to the middle. height: metres in the picture."""
    someone = someone or person(stage, who, worn)
    head = someone.body.file.placed(someone.clips.pose(clip, time))['head'][1, 3]
    stage.set(sun=FRONT_SUN)
    stage.begin()
    stage.look((0, head + up + .1, -6), (0, head + up, 0), np.degrees(np.arctan(height / 12)) * 2)
    stage.figure(someone, moved(turn=180 + side(who)), clip, time, line)


def cards(stage):
    """Draw the busts on the cards of batters."""
    for who in names('Batter', 'H_'):
        figure(stage, who, 'Lobby_Idle', .6, .15, 1.20)
        picture = stage.square(400, margin=8)
        save(ImageOps.mirror(picture) if BATTERS[who[2:]].bats == 'Left' else picture, f'CardThumnail/Thu_{who}_L')


def faces(stage):
    bare_hands = [('hatDummy', 'Cap_Sunny'), ('goggleDummy', 'Gog_Sunny')]
    for who in names('Batter', 'H_') + [who for who in names('Pitcher') if who in ('P_Hopper', 'P_Willow', 'P_Gus')]:
        figure(stage, who, 'Lobby_Idle' if who.startswith('H_') else 'Stand', 0, .285, .84, 6, bare_hands)
        save(stage.square(168), f'Face/Face_{who[2:]}')


def item(stage, path, turn=0., lean=14., roll=0., fill=.94, gloss=.35, line=4.5):
    """Draw one thing, as large as the picture allows."""
    model = stage.load(path)
    points = np.concatenate([a['POSITION'] for _, a, _ in model.file.meshes()]) * (1, 1, -1)
    roll, turn = np.radians(roll), np.radians(turn)
    tip = np.array([[np.cos(roll), -np.sin(roll), 0, 0], [np.sin(roll), np.cos(roll), 0, 0], [0, 0, 1, 0], [0, 0, 0, 1]])
    spin = moved(turn=np.degrees(turn) + 180)
    place = np.diag([1, 1, -1, 1.]) @ tip @ np.diag([1, 1, -1, 1.]) @ spin
    world = (place[:3, :3] @ (points * (1, 1, -1)).T).T * (1, 1, -1)
    lean = np.radians(lean)
    eye = np.array([0, np.sin(lean), -np.cos(lean)])
    up = np.array([0, np.cos(lean), np.sin(lean)])
    seen = np.stack([world[:, 0], world @ up, world @ eye], -1)
    middle = (seen.max(0) + seen.min(0)) / 2
    away = (seen.max(0) - seen.min(0))[:2].max() / fill * 5
    seen = (seen - middle) * away / (away - (seen - middle)[:, 2:])              # nearer points look larger
    reach = (seen.max(0) - seen.min(0))[:2].max() / fill
    middle[:2] += (seen.max(0) + seen.min(0))[:2] / 2
    centre = np.array([middle[0], 0, 0]) + up * middle[1] + eye * middle[2]
    stage.set(sun=TOYS_SUN, gloss=gloss)
    stage.begin()
    stage.look(centre + eye * away, centre, np.degrees(2 * np.arctan(reach / 2 / away)), near=away * .3, far=away * 3)
    stage.draw(model, place, line=line)
    stage.set(gloss=0)


GEAR_VIEWS = {'Bat': dict(roll=42, turn=8, lean=0), 'Cap': dict(turn=-32, lean=16), 'Gog': dict(turn=-24, lean=12), 'Acc': dict(turn=-8, lean=6)}


def gear(stage):
    for name in names('Gear'):
        if name.count('_') == 1:
            item(stage, f'{MODEL}/Gear/{name}.glb', **GEAR_VIEWS[name[:3]])
            save(stage.square(320), f'CardThumnail/Thu_{name}_L')


def boxes(stage):
    for name in names('Box', 'Box_'):
        item(stage, f'{MODEL}/Box/{name}.glb', turn=-24, lean=16)
        save(stage.square(320), f'Box/Thu_{name}')


def prizes(stage):
    """Draw the targets that hang in the air in practice, for the list of their prizes."""
    for name in names('Mission', 'Mission_'):
        item(stage, f'{MODEL}/Mission/{name}.glb', turn=-18, lean=8)
        save(stage.square(88), f'Mission/{name.replace("Mission", "Toy")}')


def shop(stage):
    """Draw the packages of gold and gems, the piggy bank that pays for them, and a heap of each for prizes."""
    for name in names('Heap'):
        item(stage, f'{MODEL}/Heap/{name}.glb', turn=-6, lean=14)
        if 'Package' in name:
            save(stage.square(320), f'CardThumnail/{name}')
        else:
            save(stage.square(360), f'ShopThumnail/{name}')


def cups(stage):
    for name in names('Cup'):
        item(stage, f'{MODEL}/Cup/{name}.glb', lean=10, fill=.8, line=4.5)
        save(stage.square(480), f'Cup/Cup_{name}')


def modes(stage):
    """Draw the clock that stands for the daily challenge."""
    for name in names('Field', 'Clock'):
        item(stage, f'{MODEL}/Field/{name}.glb', turn=-14, lean=8, fill=.94, line=5)
        save(stage.square(400), f'StadiumImage/Mode_{name}')


def parks(stage):
    for name in (park.name for park in PARKS if park.name in names('Park')):
        draw = open_park(stage, name)
        stage.begin()
        stage.look((0, 30, -36), (0, 7, 62), 44)
        draw()
        view = stage.picture().convert('RGB')
        save(view.resize((960, 540), Image.LANCZOS).crop((80, 60, 880, 460)), f'StadiumImage/Thu_{name}')
        save(view.resize((640, 360), Image.LANCZOS).filter(ImageFilter.GaussianBlur(3)), f'StadiumImage/Thu_{name}_B', 160)
        stage.begin()
        stage.look((.4, 1.55, -6.2), (-.75, 1.62, 3), 31)             # the landmark is in the middle, between two players
        draw()
        save(stage.picture().convert('RGB').resize((1280, 720), Image.LANCZOS).filter(ImageFilter.GaussianBlur(2)), f'StadiumImage/BG_{name}')


def opponents(stage):
    """Draw batters from behind, for the opponent's small window, and pitchers for their cards."""
    for who in names('Batter', 'H_'):
        someone = person(stage, who)
        stage.set(sun=FRONT_SUN)
        stage.begin()
        stage.look((0, 1.3, -4), (0, 1, 0), 28)
        stage.figure(someone, moved(x=-1.1), 'Stand_01', .2, 3)
        save(stage.picture().resize((320, 180), Image.LANCZOS), f'OpponentView/View_{who}')
    for who in names('Pitcher', 'P_'):
        figure(stage, who, 'Stand', 0, .09, 1.12)
        save(stage.square(360), f'OpponentView/{who}')


# Gestures of each host. The first one is the usual.
HOSTS = {'Gus': ('Tell', 'Ask', 'Carry'), 'Hopper': ('Wave', 'Carry'), 'Maple': ('Wave',), 'Opal': ('Whisper',), 'Wanda': ('Wave', 'Offer'),
         'Willow': ('Sorry',)}
CARRIED = {    # things that hosts hold: (picture, x and y of its middle, size)
    'Gus': [('Box/Thu_Box_Gold', 250, 352, 214)],
    'Hopper': [('CardThumnail/Thu_Bat_Comet_L', 122, 318, 200), ('CardThumnail/Thu_Cap_Star_L', 196, 366, 142),
               ('BallThumnail/Thu_Ball_Rocket', 296, 370, 116)],
    'Wanda': [('ShopThumnail/PiggyBank', 236, 352, 178)]}


def hosts(stage):
    """Draw the hosts who present messages, down to the belt."""
    for who in (name for name in HOSTS if 'P_' + name in names('Pitcher', 'P_')):
        clips = f'Pitcher/Gestures_{who}'        # only needed for pictures
        write_clips(clips, BUILDS[PITCHERS[who].build], gestures(), PITCHERS[who].throws)
        someone = Figure(stage, f'{MODEL}/Pitcher/P_{who}.glb', f'{MODEL}/{clips}.glb')
        Glb.opened.remove(f'{MODEL}/{clips}.glb')
        for gesture in HOSTS[who]:
            figure(stage, 'P_' + who, gesture, 0, .10, 1.30, someone=someone)
            picture = stage.square(480)
            for thing, x, y, size in CARRIED[who] if gesture in ('Carry', 'Offer') else ():
                held = Image.open(os.path.join(OUT, thing + '.png')).convert('RGBA').resize((size, size), Image.LANCZOS)
                picture.alpha_composite(held, (x - size // 2, y - size // 2))
            save(picture, f'Host/{who}' + (gesture != HOSTS[who][0]) * f'_{gesture}')


def standing(stage, who, turn, clip, time, height):
    """Return a picture of a whole person without a background. height: pixels from the ground to two metres."""
    someone = person(stage, who)
    stage.set(sun=FRONT_SUN)
    stage.begin()
    stage.look((0, 1.05, -9), (0, 1.05, 0), np.degrees(2 * np.arctan(2.4 / 2 / 9)))
    stage.figure(someone, moved(turn=180 + turn), clip, time, 2.2)
    whole = stage.picture()
    share = height * 2.4 / 2 / whole.height
    return whole.resize((round(whole.width * share), round(whole.height * share)), Image.LANCZOS)


def title(stage):
    """Draw two batters for each side of the title: one in front, and one behind who cheers."""
    if not {'H_Pippa', 'H_Zora', 'H_Rocco', 'H_Tobi'} <= set(names('Batter')):
        return
    width, height = 520, 880
    for name, front, back in (('Left', 'H_Pippa', 'H_Zora'), ('Right', 'H_Rocco', 'H_Tobi')):
        picture = Image.new('RGBA', (width, height))
        for who, clip, time, turn, size, x, ground in ((back, 'Lobby_Victory', .52, -14, 560, 304, 800), (front, 'Lobby_Idle', .6, 14, 700, 172, 852)):
            one = standing(stage, who, turn, clip, time, size)
            if who == back:                      # the raised bat would seem to grow out of the cap in front
                one = ImageOps.mirror(one)
            picture.alpha_composite(shadow(picture.size, x, ground, size * .46))
            picture.alpha_composite(*clipped(one, x - one.width // 2, ground - round(one.height * (1 - .15 / 2.4)), picture.size))
        save(picture if name == 'Left' else ImageOps.mirror(picture), 'Title/Players' + name)


def shadow(size, x, y, width):
    """Return a shadow on level ground below a person."""
    fine, ink = 4, tuple(round(255 * v) for v in rgb('ink'))
    picture = Image.new('RGBA', (size[0] * fine, size[1] * fine), ink + (0,))
    ImageDraw.Draw(picture).ellipse([fine * v for v in (x - width / 2, y - width / 10, x + width / 2, y + width / 10)], ink + (77,))
    return picture.resize(size, Image.LANCZOS)


def clipped(picture, x, y, room):
    """Return the part of a picture that is inside the room, and its position."""
    box = max(0, -x), max(0, -y), min(picture.width, room[0] - x), min(picture.height, room[1] - y)
    return picture.crop(box), (max(0, x), max(0, y))


if __name__ == '__main__':
    stage = Stage(960, 540, 2)
    for take in (cards, faces, gear, boxes, prizes, shop, cups, modes, parks, opponents, hosts, title):
        take(stage)
        stage.set(warm=(1, 1, 1), cool=(1, 1, 1))
