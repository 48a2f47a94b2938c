"""The styles that make each park different."""
from dataclasses import dataclass, field
from random import Random

import skies
import surroundings as land
from landmarks import LANDMARKS, lantern_masts
from light import Hour
from palette import PARTNERS

# Colours of grass behind Lantern's stands, and of grass in the light of the booths.
LAWNS, LAMPLIT = ('3F8084', '448788'), 'B9C48E'
WAY, KERB, QUAY, BLOSSOM = 'E8A894', 'F9C9A0', 'A5749E', ('F7A0C4', 'F48FB8', '3BB08C')
PARTNERS['FFCB2E'] = 'E39A24'                    # flags, sails and blades of mills are thin, so some sun shines through them
# The shadow of a cloud on the grass in front of the pitcher.
CLOUD = [(-4.4, 10.5, 2.9), (-1.4, 10.7, 3.9), (2, 10.4, 4.1), (5, 10.6, 2.9)]


@dataclass
class Style:
    name: str
    around: object                               # function that builds the surroundings
    board: list                                  # picture on the scoreboard, with one letter per lamp
    landmark_sound: str                          # played when a ball strikes the landmark
    sun: tuple
    hour: Hour
    sky: tuple                                   # colours at the horizon, above it and high up
    haze: tuple = ('DBF2F5', .0011)              # colour, and its share per metre
    lit: tuple = (1, 1, 1)                       # tints of sunlight and shadow, also for figures
    unlit: tuple = (1, 1, 1)
    grass: tuple = ('6CB63C', '7CBF43')
    mowing: str = 'squares'
    fence: dict = field(default_factory=dict)    # changes to the standard fence: {index: (x, top, z)}
    clay: str = 'clay'
    clay_light: str = 'clay light'
    scuff: str = 'clay scuff'
    track: str = ''                              # colour of the track in front of the wall, if it isn't clay
    dust: str = 'FFE6C4'                         # colour of the dust where a ball comes down
    wall: tuple = ('rival dark', 'leaf dark')
    calm_wall: str = 'leaf dark'
    planks: str = ''
    rail: str = 'sun'
    badges: tuple = ('wheel', 'tulip')
    emblem: str = 'wheel'                        # on the lawn
    posts: str = 'cream'
    pole: str = 'sun'
    lamps: str = 'white'
    hedge: str = 'leaf'
    step_front: str = 'stone dark'
    step_top: str = 'stone'
    seat: str = 'rival'
    awning: tuple = ('coral', 'cream')            # stripes of the awning behind the plate
    bunting: tuple = ()                          # colours of flags on the front of the stands, for parks with a low fence
    pennants: tuple = ()                         # colours of the flags behind the last row, if they aren't those of the shirts
    rows: int = 7
    shirts: tuple = ('coral', 'sun', 'mint', 'cream', 'rival', 'tangerine', 'sky', 'cream', 'coral', 'tangerine')

    @property
    def landmark(self):
        return LANDMARKS[self.name]


def valley(place, chance):
    land.ground(place, 'leaf')
    land.fields(place, chance, land.MEADOWS, (86, 97, 109, 124, 138, 156), (-land.FRONT, land.FRONT), 30)
    road = land.winding(101, 118, 3.1, (-land.ROUND, land.ROUND), 41)
    land.ribbon(place, road, 1.9, 'F4E2B4')
    land.paling(place, [(angle, distance - 2.6) for angle, distance in road], 'cream')
    land.ribbon(place, land.winding(128, 146, 4.3, (-land.ROUND, land.ROUND), 46), 2.2, '6CC8EE')
    land.hills(place, 330, 36, 7, '9FDCC8', 1.1, foot=.8)
    ridge = land.hills(place, 235, 19.5, 3.6, 'A2DA7C', 2.6, foot=.6)
    land.copses(place, 235, ridge, ('7CC46A', '8FCE70'), 'A2DA7C')
    land.mills(place, 235, ridge)
    land.slopes(place, 150, 6.5, 1.8, '84CE55', .4, foot=.5)
    land.village(place, chance, 11, 163, 170, (-1.1, 1.1), ('cream', 'F2D3A0', 'white'), ('coral', 'C9694A', 'ember'), land.Garden('B4E27A', 'leaf'))
    land.sheep(place, chance, 15, 127, 155, (-1.2, 1.2))
    land.forest(place, chance, land.round_tree, ['leaf', 'leaf dark', 'grass dark'], 104, 152, 172, (2.2, 4.2))
    skies.clouds(place, chance, big=1.5)


def coast(place, chance):
    land.ground(place, 'F3DDA6', 128)
    land.sea(place, '1E93DC', 'C9F1FA', chance=chance, shallows=(('9BEBDD', 133), ('5FD9DC', 147), ('38BCE2', 175)), glitter=.12)
    land.hills(place, 420, 20, 7, '7FC3DC', 2.0, foot=1, steps=30, arc=(.55, 1.7))
    land.hills(place, 400, 12, 5, '8FD0DE', .3, foot=1, steps=30, arc=(-1.9, -.75))
    land.parasols(place, chance, 34, 119, 126, (-1.45, 1.45), ('coral', 'sun', 'sky', 'mint'))
    skies.clouds(place, chance, count=11, low=46, high=120, flat=.8, big=1.3)


def old_town(place, chance):
    land.ground(place, 'B9B453')
    land.fields(place, chance, ['A6AE4C', 'D9C25A', '8FA24A', 'C9B850'], rings=(122, 132, 143))
    road = land.winding(133, 140, 3.3, (-land.ROUND, land.ROUND), 46)
    land.ribbon(place, road, 1.7, 'F3DDA2')
    land.paling(place, [(angle, distance - 2.4) for angle, distance in road], 'cream')
    land.hills(place, 330, 34, 8, 'A884B4', .8, foot=.9)
    land.copses(place, 240, land.hills(place, 240, 20, 4, '8E9A48', 2.2, foot=.8), ('E0703A', 'EFA23C'), '8E9A48')
    land.forest(place, chance, land.maple, ['E4572E', 'F08A2C', 'C93F3A', 'F5B335'], 64, 130, 146, (3.0, 4.8))
    skies.clouds(place, chance, 'FFEBD2', count=12)


def mountains(place, chance):
    land.ground(place, 'EAF4FF')
    land.peaks(place, chance, 430, 17, (62, 104), '86A2EA', 'FFEFE2')
    land.peaks(place, chance, 300, 19, (26, 46), '6A93DA', 'FFEFE2', .36)
    land.hills(place, 232, 12, 2, 'DCE8FA', .6, foot=.9, steps=70)       # in front of the mountains
    land.slopes(place, 152, 7, 2, 'F4FAFF', .9, foot=.85)
    land.forest(place, chance, land.pine, ['2B7A6B', '35907A', '2A6A70'], 130, 154, 174, (4.4, 7.8), snow='white')
    land.snowmen(place, chance, 9, 124, 136, (-.8, .8))
    skies.clouds(place, chance, count=9, low=95, high=160, flat=.7)


def evening_pier(place, chance):
    land.ground(place, QUAY, 146)
    land.fields(place, chance, LAWNS, (92, 109, 126), (-1.5, 1.5), 22)
    land.pools(place, [(x * 1.04, z + 3) for x, _, z in lantern_masts()], 9, LAMPLIT, LAWNS[0])
    land.ribbon(place, land.winding(104, 119, 5.2, (-land.ROUND, land.ROUND), 42), 1.8, WAY)
    for distance in (127, 147):
        land.ribbon(place, land.winding(distance, distance, 1, (-land.ROUND, land.ROUND), 49), .5, KERB)
    land.stalls(place, chance, 13, 121, (-1.25, 1.25), ('coral', 'F48FD0', 'mint', 'tangerine'), 'FFD97A')
    land.forest(place, chance, land.maple, BLOSSOM, 12, 100, 123, (2.2, 3.2), arc=(-1.2, 1.2))
    land.sea(place, '8F70C8', 'FFC79A', chance=chance, shallows=(('5B5CBA', 185), ('7466C2', 225)), glitter=.1)
    land.far_villages(place, Random(4), 420, land.hills(place, 420, 26, 9, '3F3480', 1.2, foot=1, steps=60), '2C2668', 'FFD97A')
    skies.clouds(place, chance, 'D8739E', count=12, low=40, high=110, flat=.55)
    skies.night_sky(place, chance)


PARKS = [
    Style('Windmill', valley, fence={7: (-47, 4, 85.5), 8: (-31, 4, 104.5)},      # close left corner
          planks='5E86D8', landmark_sound='Effect_OBJ_symbol_CanyonIsland', sun=(-.56, .85, -.40), sky=('FFF3C9', '8FDCFA', '2F9BEA'),
          lit=(1.0, 1.0, .97), unlit=(.96, .98, 1.0),
          # Bright morning with passing clouds.
          hour=Hour(shade=(.92, 1.0, 1.06), stands=1., hills=.5, floor='2F8F62', mist=('E8FAE0', .4), soft=1.1,
                    clouds=[CLOUD]),
          shirts=('white', 'sky', 'mint', 'cream', 'coral', 'BFE8FA', 'sun', 'cream', 'leaf', 'sky'),
          board=["..............ww..", "......s......wwww.", ".....s.s.....wwww.", "....s...s.....ww..", "...s.....s........", "..gg......s.gg....",
                 ".gggggg...gggggg..", "gggggggggggggggggg"]),
    Style('Harbor', coast, fence={10: (31, 4, 104), 11: (47.5, 4, 86)},      # close right corner
          landmark_sound='Effect_OBJ_symbol_Lighthouse', sun=(-.30, .90, -.30), sky=('C4EEFF', '5AC4F7', '0F78DC'),
          lit=(1.0, 1.0, .99), unlit=(.93, .98, 1.0),
          hour=Hour(shade=(.92, 1.0, 1.1), stands=1., floor='D2B384', mist=('BDEBFA', .3), soft=.8,      # noon with short shadows
                    clouds=[CLOUD]), haze=('BDE9FA', .0006),
          grass=('5DB653', '70C058'), mowing='rings', clay='DCA36C', clay_light='EEC688', scuff='E0B372',
          wall=('2E8C93', '2A6FB5'), calm_wall='23639A', planks='CFE4F2', rail='coral', badges=('life ring', 'anchor'), emblem='anchor',
          posts='white', pole='coral', hedge='2E8C93',
          step_front='7FA6CC', step_top='CFE4F2', seat='2A6FB5', awning=('2A6FB5', 'white'), rows=5, pennants=('coral', 'sun', 'mint'),
          shirts=('white', 'coral', 'CFE9FA', 'sun', 'white', 'mint', 'white', 'coral'),
          board=["........w.........", ".......ww.........", "......www..r......", ".....wwww..rr.....", "....wwwww..rrr....", "...........o......",
                 "..ooooooooooooo...", "bb.bbbb.bbbb.bbbb."]),
    Style('Maple', old_town, fence={6: (-68.8, 6.4, 68.64), 7: (-52.4, 6.4, 94.5), 8: (-31.5, 5.2, 105.5), 9: (0, 3.9, 109),
                                     10: (31.5, 4, 105.5)},      # high wall on the left, close centre
          landmark_sound='Effect_OBJ_symbol_BellTower', sun=(-.46, .98, -.30), sky=('FFA050', 'FFB49C', '9C74C0'),
          lit=(1.0, .90, .74), unlit=(.88, .76, .92),
          hour=Hour(shade=(.98, .94, 1.12), stands=.8, floor='86803C', mist=('FFBE78', .25),      # late afternoon
                    glowing=('FFF3B0',), clouds=[CLOUD]), haze=('F9B070', .0011),
          grass=('86B046', '9AC052'), mowing='rays', clay='C97452', clay_light='DB9668', scuff='CB8358',
          wall=('A84B3C', 'C0604A'), calm_wall='4E7A46', planks='E3A184', rail='cream', badges=('leaf', 'acorn'), emblem='leaf', hedge='5E8F45', pole='sun',
          lamps='FFF3B0', step_front='A5806E', step_top='E8D2B0', seat='3F7F78', awning=('5E8F45', 'cream'),
          shirts=('cream', 'F0A24A', 'E4572E', 'cream', 'F58A4E', 'sun', 'white', 'coral'),
          board=["........r.........", ".......rrr........", "....r.rrrrr.r.....", ".....rrrrrrr......", "......rrrrr.......", ".....oorrroo......",
                 "........s.........", "........s........."]),
    Style('Snowcap', mountains, fence={7: (-47.5, 4, 86), 9: (0, 3.9, 123), 11: (47.5, 4, 86)},      # far centre, close corners
          landmark_sound='Effect_OBJ_symbol_PineValleyPark', sun=(.62, .95, -.34), sky=('F0FAFF', '8FD0FA', '1F66CC'),
          lit=(.96, .98, 1.0), unlit=(.86, .93, 1.0),
          # Cold, clear light; blue shadows would look like water on the grass.
          hour=Hour(shade=(.9, 1.06, 1.1), stands=.8, hills=.25, floor='B4CDF2', mist=('F4FAFF', .45),
                    clouds=[CLOUD]), haze=('CFE6FF', .0005),
          grass=('55B08A', '69C298'), mowing='steps', clay='C08A7C', clay_light='E6B898', scuff='D3A286', track='EEF6FF', dust='white',
          wall=('5FA8E0', '3C74C0'), calm_wall='2F6A78', planks='8CC6F0', rail='white', badges=('snowflake', 'fir'), emblem='snowflake',
          posts='B5714A', pole='coral', hedge='white',
          step_front='8FA6D6', step_top='F4FAFF', seat='3C74C0', awning=('coral', 'white'),
          shirts=('white', 'sun', 'E9F4FF', 'coral', 'mint', 'white', 'A9D4F5', 'tangerine'),
          board=["..................", "........ww........", ".......wwww....w..", "......bbwwb...www.", ".....bbbbbbb.bbwbb", "....bbbbbbbbbbbbbb",
                 "g..bbbbbbbbbbbbb.g", "gg.............ggg"]),
    Style('Lantern', evening_pier,               # low fence except in the centre
          fence={6: (-68.8, 2.9, 68.64), 7: (-52.4, 2.9, 94.5), 8: (-32.8, 2.9, 109.6), 10: (32.8, 2.9, 109.6), 11: (52.4, 2.9, 94.5), 12: (68.8, 2.9, 68.64)},
          landmark_sound='Effect_OBJ_symbol_LanternPlaza', sun=(-.62, .50, -.50), sky=('FF8A62', '6E3F98', '171448'),
          lit=(1.0, .92, .88), unlit=(.82, .74, 1.0),
          hour=Hour(shade=(.56, .64, .86), stands=.75, people=.95, hills=.3, least=.62, mist=('C8689A', .3),
                    glowing=('FFF3B0', 'FFD97A', 'sun', WAY, KERB, QUAY, LAMPLIT, *BLOSSOM, *LAWNS), casts=False,
                    lamps=((0, .8, 2.9, 3.4), (0, 20.5, 7.2, 2.6), (0, 34, 9, 4), (0, 72, 36, 12),
                           (-42, 64, 24, 9), (42, 64, 24, 9), (-34, 36, 18, 10), (34, 36, 18, 10))), haze=('9A56A4', .0008),
          grass=('52B590', '5EC197'), mowing='fans', clay='A8658F', clay_light='E29F9E', scuff='CB8891', dust='E6C2CE',
          wall=('6C3690', '41358C'), calm_wall='2C2768', planks='9A6FC8', rail='F48FD0', badges=('lantern', 'wheel'),
          pole='sun', lamps='FFF3B0', hedge='8A78D6', step_front='5C4F9C', step_top='8C78C4', seat='3B3480',
          awning=('F48FD0', '7B3F9E'), bunting=('FFD97A', *BLOSSOM[1:]), rows=5,
          shirts=('coral', 'FFB9DC', 'sun', 'sky', 'mint', 'tangerine', 'cream', 'sun'),
          board=["....wwww.......s..", "...wwww....s......", "..wwww............", "..wwww.......s....", "..wwww...s........", "...wwwww.........s",
                 "....wwww....s.....", ".................."]),
]
