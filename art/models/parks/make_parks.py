"""Script that writes the parks, and the data about them that the game needs. Names as arguments limit it to those parks."""
import os
import random
import sys

import field
import fixtures
import life
import outskirts
from lawn import lawn
from light import Light
from output import model_path, refuse_unknown, write_json
from palette import hex_of
from scenery import Scenery
from seating import CENTRE, CENTRE_SEATS, behind_wall, seating
from styles import PARKS
from surroundings import grow
from wall import wall


def numbers(values, digits=3):
    return [round(float(v), digits) for v in values]


def make(style):
    chance, place = random.Random(style.name), Scenery(style.sun, style.hour.casts and style.hour.floor)
    field.set_fence(style.fence)
    lawn(place, style)
    field.field(place, style, chance)
    wall(place, style)
    fixtures.backdrop(place, style)
    seating(place, style, chance)
    for side in fixtures.BOARDS:
        fixtures.scoreboard(place, style, side)
    fixtures.light_towers(place, style)
    fixtures.foul_poles(place, style)
    # A separate generator, so that hills and houses don't change when the spectators do.
    chance = random.Random(style.name + ' valley')
    style.around(place, chance)
    landmark = style.landmark(place, chance)
    outskirts.lay_out(place, style, random.Random(style.name + ' outskirts'))
    grow(place)
    travelling = life.bring(place, style)
    path = model_path('Park', style.name)
    light = Light(style.hour, style.sun, place.sheets)
    place.sections['Field'] = light.cut('Field', place.sections['Field'], field.covers())
    place.sections['Ground'] = light.cut('Ground', place.sections['Ground'], field.ground_covers())
    behind_wall(place, style, random.Random(style.name + ' fans'))
    near = [name for crowd in place.crowds for name in crowd['near']] + [*CENTRE, CENTRE_SEATS]
    meshes = place.save(path + '.glb', [name for name in place.sections if name not in near], light)
    near_meshes = place.save(path + 'People.glb', near, light)            # spectators who are only sometimes seen from nearby
    for crowd in place.crowds:
        crowd['far'] = [part for name in crowd['far'] for part in meshes[name]]
    write_json(path + '.json', facts(style, place, landmark) | travelling)
    print(f'{style.name}: {triangles(meshes)} triangles and {triangles(near_meshes)} of people nearby, {os.path.getsize(path + ".glb") // 1024} KB')


def triangles(meshes):
    return sum(len(part['triangles']) for parts in meshes.values() for part in parts.values())


def facts(style, place, landmark):
    centre = field.fence_at(0)
    return {
        'fence': [list(node) for node in field.FENCE],
        'light': {'sun': list(style.sun), 'lit': list(style.lit), 'unlit': list(style.unlit), 'sky': ['#' + hex_of(c) for c in style.sky],
                  'haze': '#' + hex_of(style.haze[0]), 'hazePerMetre': style.haze[1], 'dust': '#' + hex_of(style.dust)},
        'anchors': {
            'PoleLeft': [fixtures.POLES[0][0], 0, fixtures.POLES[0][1]], 'PoleRight': [fixtures.POLES[1][0], 0, fixtures.POLES[1][1]],
            'PoleHeight': 22,
            'Landmark': numbers(landmark, 1),
            **{'Scoreboard' + name: numbers(fixtures.board(side), 1) for side, name in fixtures.BOARDS.items()},
            'ScoreboardTurn': 12.0, 'ScoreboardSize': [17.2, 8.6],                         # of the right scoreboard
            'Firecracker1': [-30, 9, 118], 'Firecracker2': [0, 9, round(centre + 7, 1)], 'Firecracker3': [30, 9, 118],
            'AreaLeft': [-41.7, 8, 99], 'AreaCenter': [9, 8, round(centre, 1)], 'AreaRight': [41.7, 8, 99],
            'RandomBox': [-4.6, 10.9, round(centre - 5, 1)], 'Clock': [9.4, 10.4, round(centre - 5, 1)],
            **{f'Floodlight{i + 1}': numbers(place, 1) for i, place in enumerate(fixtures.shining(style))},
            'Pitcher': [0, field.MOUND_HEIGHT, field.MOUND], 'Batter': [-1.1, 0, 0]},
        'landmark': {'sound': style.landmark_sound, 'pieces': place.loose},
        'moving': place.moving, 'crowds': place.crowds}


if __name__ == '__main__':
    refuse_unknown(sys.argv[1:], [park.name for park in PARKS])
    for park in PARKS:
        if len(sys.argv) == 1 or park.name in sys.argv[1:]:
            make(park)
