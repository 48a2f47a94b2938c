"""What makes each park a place of its own."""
from dataclasses import dataclass, field

import surroundings as land
from landmarks import LANDMARKS


@dataclass
class Style:
    name: str
    around: object                               # builds the surroundings
    board: list                                  # the scoreboard's picture in lamps
    landmark_sound: str                          # when a ball strikes it
    sun: tuple
    sky: tuple                                   # colours at the horizon, above it and high up
    haze: tuple = ('DBF2F5', .0011)              # colour, share per metre
    lit: tuple = (1, 1, 1)                       # tints of sunlight and shadow, for figures too
    unlit: tuple = (1, 1, 1)
    grass: tuple = ('grass dark', 'grass')
    mowing: str = 'squares'
    fence: dict = field(default_factory=dict)    # how it differs from the usual one: node to x, top, z
    clay: str = 'clay'
    clay_light: str = 'clay light'
    scuff: str = 'clay scuff'
    wall: tuple = ('rival dark', 'leaf dark')
    calm_wall: str = 'leaf dark'
    planks: str = ''
    rail: str = 'sun'
    badges: tuple = ('wheel', 'ball')
    posts: str = 'cream'
    pole: str = 'sun'
    lamps: str = 'white'
    hedge: str = 'leaf'
    step_front: str = 'stone dark'
    step_top: str = 'stone'
    seat: str = 'rival'
    awning: tuple = ('coral', 'cream')            # stripes of the roof behind the plate
    rows: int = 7
    shirts: tuple = ('coral', 'sun', 'mint', 'cream', 'rival', 'tangerine', 'sky', 'cream', 'coral', 'tangerine')

    @property
    def landmark(self):
        return LANDMARKS[self.name]


def valley(place, chance):
    land.ground(place, 'leaf')
    land.fields(place, chance, ['leaf', '5DB85E', '74C45A', '93CF5C', 'E8CF58'])
    land.hills(place, 330, 36, 7, 'far hill', 1.1, foot=.8)
    land.hills(place, 235, 19.5, 3.6, 'near hill', 2.6, foot=.4)
    top = land.hills(place, 160, 6.5, 1.8, '5DB85E', .4, foot=.2)
    land.village(place, chance, 9, 128, 152, (-1.1, 1.1), ('cream', 'F2D3A0', 'white'), ('coral', 'C9694A', 'ember'))
    land.sheep(place, chance, 22, 126, 155, (-1.2, 1.2))
    land.forest(place, chance, land.round_tree, ['leaf', 'leaf dark', 'grass dark'], 120, 150, 168, (2.2, 4.2), height=lambda angle,
                distance: max(0, top(angle) * (distance - 130) / 40))
    land.clouds(place, chance)


def coast(place, chance):
    land.ground(place, 'F3DDA6', 128)
    land.sea(place, '2FA9DC', 'C9F1FA', chance=chance)
    land.hills(place, 420, 20, 7, '7FC3DC', 2.0, foot=1, steps=30, arc=(.55, 1.7))
    land.hills(place, 400, 12, 5, '8FD0DE', .3, foot=1, steps=30, arc=(-1.9, -.75))
    land.forest(place, chance, land.round_tree, ['leaf', 'grass dark', 'mint'], 46, 118, 126, (1.8, 3.0), arc=(1.5, 4.7))
    land.parasols(place, chance, 34, 119, 126, (-1.45, 1.45), ('coral', 'sun', 'sky', 'mint'))
    land.clouds(place, chance, count=11, low=46, high=120, flat=.8)


def old_town(place, chance):
    land.ground(place, 'D9A45E')
    land.fields(place, chance, ['E0B060', 'CF9550', 'E9C26A', 'C7B45A'], rings=(122, 132, 143))
    land.hills(place, 330, 34, 8, 'E9B98A', .8, foot=.9)
    land.hills(place, 240, 20, 4, 'DE8F5C', 2.2, foot=.8)
    land.forest(place, chance, land.maple, ['E4572E', 'F08A2C', 'C93F3A', 'F5B335'], 84, 130, 146, (3.0, 4.8))
    land.clouds(place, chance, 'FFEBD2', count=12)


def mountains(place, chance):
    land.ground(place, 'EAF4FF')
    land.peaks(place, chance, 430, 17, (62, 104), '8FA9E2', 'white')
    land.peaks(place, chance, 300, 19, (26, 46), '6F9AD8', 'white', .36)
    top = land.hills(place, 165, 7, 2, 'F4FAFF', .9, foot=.85)
    land.forest(place, chance, land.pine, ['2B7A6B', '35907A', '2A6A70'], 130, 140, 168, (4.0, 7.5), height=lambda angle,
                distance: max(0, top(angle) * (distance - 130) / 40 - .5), snow='white')
    land.snowmen(place, chance, 9, 124, 136, (-1.1, 1.1))
    land.clouds(place, chance, count=9, low=95, high=160, flat=.7)


def evening_pier(place, chance):
    land.ground(place, '6A5AA8', 128)
    land.sea(place, '4B4FA6', 'F7A8C4', chance=chance)
    land.hills(place, 420, 26, 9, '8A62B4', 1.2, foot=1, steps=60)
    land.clouds(place, chance, 'F79BB4', count=12, low=40, high=110, flat=.55)


PARKS = [
    Style('Windmill', valley, fence={7: (-47, 4, 85.5), 8: (-31, 4, 104.5)},      # a short left corner
          landmark_sound='Effect_OBJ_symbol_CanyonIsland', sun=(-.50, .72, -.50), sky=('FFEDCC', '99DBF5', '3DA8EB'),
          board=["..............ww..", "......s......wwww.", ".....s.s.....wwww.", "....s...s.....ww..", "...s.....s........", "..gg......s.gg....",
                 ".gggggg...gggggg..", "gggggggggggggggggg"]),
    Style('Harbor', coast, fence={10: (31, 4, 104), 11: (47.5, 4, 86)},      # a short right corner
          landmark_sound='Effect_OBJ_symbol_Lighthouse', sun=(-.35, .85, -.40), sky=('E4FAFF', '7FD4F7', '1E8FE0'), haze=('D6F3FB', .0009),
          grass=('7CCB5A', '93DB62'), mowing='rings', clay='E0AC78', clay_light='F5D9A4', scuff='EBC88E',
          wall=('white', '2A6FB5'), calm_wall='23639A', planks='1F5C9C', rail='coral', badges=('life ring', 'anchor'), posts='white', pole='coral',
          hedge='2E8C93',
          step_front='7FA6CC', step_top='CFE4F2', seat='2A6FB5', awning=('2A6FB5', 'white'), rows=5,
          shirts=('white', 'sky', 'coral', 'white', 'rival', 'sun', 'mint', 'cream'),
          board=["........w.........", ".......ww.........", "......www..r......", ".....wwww..rr.....", "....wwwww..rrr....", "...........o......",
                 "..ooooooooooooo...", "bb.bbbb.bbbb.bbbb."]),
    Style('Maple', old_town, fence={6: (-68.8, 6.4, 68.64), 7: (-52.4, 6.4, 94.5), 8: (-31.5, 5.2, 105.5), 9: (0, 3.9, 109),
                                     10: (31.5, 4, 105.5)},      # a high wall in the left, a near centre
          landmark_sound='Effect_OBJ_symbol_BellTower', sun=(-.72, .50, -.48), sky=('FFD9A0', 'FFE7B8', '7EC4E0'), haze=('FFE3B8', .0014), lit=(1.04, .98, .88),
          unlit=(1.0, .92, .94),
          grass=('8DB84A', 'A3C956'), mowing='rays', clay='C97452', clay_light='E5A878', scuff='D8956A',
          wall=('A84B3C', 'C0604A'), calm_wall='4E7A46', planks='E3A184', rail='cream', badges=('leaf', 'ball'), hedge='5E8F45', pole='sun',
          step_front='A5806E', step_top='D9BBA0', seat='8A4A3E', awning=('5E8F45', 'cream'),
          shirts=('coral', 'sun', 'tangerine', 'cream', 'B0413E', 'mint', 'F0A24A', 'cream'),
          board=["........r.........", ".......rrr........", "....r.rrrrr.r.....", ".....rrrrrrr......", "......rrrrr.......", ".....oorrroo......",
                 "........s.........", "........s........."]),
    Style('Snowcap', mountains, fence={7: (-47.5, 4, 86), 9: (0, 3.9, 123), 11: (47.5, 4, 86)},      # deep in the centre, short corners
          landmark_sound='Effect_OBJ_symbol_PineValleyPark', sun=(.45, .70, -.55), sky=('F2FBFF', 'A5DBFA', '2F86DC'), haze=('E6F3FF', .0010), lit=(.99, 1.0, 1.03),
          unlit=(.96, 1.0, 1.06),
          grass=('5FB98A', '74CB96'), mowing='steps', clay='B98D86', clay_light='DDBBAE', scuff='CBA59A',
          wall=('5FA8E0', '3C74C0'), calm_wall='2F6A78', planks='8CC6F0', rail='white', badges=('snowflake', 'ball'), posts='B5714A', pole='coral',
          hedge='white',
          step_front='8FA6D6', step_top='F4FAFF', seat='3C74C0', awning=('coral', 'white'),
          shirts=('coral', 'rival', 'sun', 'C2284F', 'mint', 'tangerine', 'E9F4FF', '8E5BE0'),
          board=["..................", "........ww........", ".......wwww....w..", "......bbwwb...www.", ".....bbbbbbb.bbwbb", "....bbbbbbbbbbbbbb",
                 "g..bbbbbbbbbbbbb.g", "gg.............ggg"]),
    Style('Lantern', evening_pier,               # a low fence but for the centre
          fence={6: (-68.8, 2.9, 68.64), 7: (-52.4, 2.9, 94.5), 8: (-32.8, 2.9, 109.6), 10: (32.8, 2.9, 109.6), 11: (52.4, 2.9, 94.5), 12: (68.8, 2.9, 68.64)},
          landmark_sound='Effect_OBJ_symbol_LanternPlaza', sun=(-.62, .50, -.50), sky=('FFB98C', 'E884B4', '5A48B0'), haze=('EE9FC2', .0010), lit=(1.0, .90, .92),
          unlit=(.88, .80, 1.0),
          grass=('4DB08C', '63C69A'), mowing='spiral', clay='C07896', clay_light='EDB0A8', scuff='DA9C9E',
          wall=('7B3F9E', '4A3C9A'), calm_wall='352F7A', rail='F48FD0', badges=('lantern', 'wheel'), pole='sun', lamps='FFF3B0', hedge='4B458F',
          step_front='5C4F9C', step_top='8C78C4', seat='7B3F9E', awning=('F48FD0', '7B3F9E'), rows=5,
          shirts=('coral', 'F48FD0', 'sun', 'sky', 'mint', 'tangerine', 'cream', '9B7BE8'),
          board=["....wwww.......s..", "...wwww....s......", "..wwww............", "..wwww.......s....", "..wwww...s........", "...wwwww.........s",
                 "....wwww....s.....", ".................."]),
]
