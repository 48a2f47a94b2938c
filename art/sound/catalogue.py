"""The mixing desk: every effect with its loudness (the loudest 0.4 s, in LUFS) and its recipe.

The crack of the bat stands above everything, music lies at -16, the crowd waits below, screens are soft.
"""
from effects import bat, match, screens, treasure
from effects.announcer import announce
from effects.chimes import phrase, ringing, wood
from effects.crowd import ambience, reaction
from effects.people import emoticon, heckle

CRACK, CHEER, SIGNAL, SKILL, OBJECT, AIR, MURMUR = -15, -17, -18, -20, -18, -23, -29
COIN, CARD, SCREEN, SOFT = -21, -20, -25, -29


def cheer():
    return reaction(5.0, ("eh", "ah"), people=70, rise=0.25, hands=45, whistles=5, body=0.2)


def pity():
    return reaction(2.4, ("ah", "oh"), people=45, rise=-0.3, body=0.15)


# Goes round without a seam.
LOOPS = {
    "FX/InGame/Voice_InGame_Audience": (MURMUR, ambience),
    "FX/InGame/Effect_HomerunCount": (COIN - 2, lambda: treasure.counting(1.0, 20)),
    "FX/Pool/Effect_GameMatch_Gold": (COIN, treasure.coin_stream),
}
BATTING = {
    "SwingMiss": (AIR + 2, bat.swing_and_miss),
    "SwingHit": (AIR, bat.swing),
    "SwingBAD": (CRACK - 5, lambda: bat.hit(0.0)),
    "SwingGOOD": (CRACK - 3.5, lambda: bat.hit(0.4)),
    "SwingGREAT": (CRACK - 2, lambda: bat.hit(0.7)),
    "SwingPERFECT": (CRACK, lambda: bat.hit(1.0)),
    "SwingCRITICAL": (CRACK + 2, bat.critical_hit),
    "PitchFastball": (AIR, bat.fast_pitch),
    "PitchBreakingball": (AIR, bat.breaking_pitch),
    "OBJ_Sball_de_SteelBall": (SKILL, bat.steel_ball),
    "OBJ_Sball_de_TennisBall": (SKILL, bat.tennis_ball),
    "OBJ_Sball_de_TableTennisBall": (SKILL, bat.table_tennis_ball),
    "OBJ_Sball_de_NinjaBall": (SKILL, match.ninja_ball),
    "OBJ_Sball_de_PhantomBall": (SKILL, match.phantom_ball),
    "OBJ_Sball_de_FlareBall": (SKILL, match.flare_ball),
    "OBJ_CommonBall": (SKILL - 2, match.ball_appears),
    "PoleShaft": (OBJECT, bat.foul_pole),
}
SKILLS = {
    "InGame_DefensiveSkill": (SKILL, lambda: match.skill_used(attack=False)),
    "InGame_AttackSkill": (SKILL, lambda: match.skill_used(attack=True)),
    "OBJ_Sbatter_de_Ink": (SKILL, match.ink),
    "OBJ_Sbatter_de_Glue": (SKILL, match.glue),
    "OBJ_Sbatter_de_Ice": (SKILL, match.ice),
    "OBJ_Sbatter_de_JeerTension": (SKILL, match.jeers),
    "Skill_Sbatter_bf_BigBat": (SKILL, lambda: match.bat_grows(monster=False)),
    "Skill_Sbatter_bf_MonsterBat": (SKILL, lambda: match.bat_grows(monster=True)),
    "Skill_Sbatter_bf_PointShield": (SKILL, lambda: match.shield(armour=False)),
    "Skill_Sbatter_bf_PointArmor": (SKILL, lambda: match.shield(armour=True)),
    "Skill_Sbatter_bf_ComboBlock": (SKILL, match.combo_saved),
    "Skill_Sbatter_bf_Berserk": (SKILL, match.berserk),
    "Skill_PredictedHRGauge": (SKILL, lambda: match.riser(0.8, 262, 1047)),
}
PARK = {
    "InGame_BoxObj": (OBJECT, match.box_hit),
    "InGame_ScoreboardObj": (OBJECT, match.scoreboard_hit),
    "InGame_CutSceneCamera": (AIR, match.camera_moves),
    "OBJ_symbol_BellTower": (OBJECT, match.tower_bell),
    "OBJ_symbol_PineValleyPark": (OBJECT, match.mountain_horn),
    "OBJ_symbol_LanternPlaza": (OBJECT, match.wheel_of_lights),
    "OBJ_symbol_Lighthouse": (OBJECT, match.lighthouse),
    "OBJ_symbol_CanyonIsland": (OBJECT, match.windmill),
}
SIGNALS = {
    "Effect_MatchOver": (SIGNAL + 1, match.match_over),
    "Effect_InGame_GameOverCount": (SIGNAL - 2, lambda: match.beep("A5")),
    "Effect_HomerunPopup": (SIGNAL + 1, lambda: match.fanfare("G4 C5 E5", 0.09, "G4+C5+E5+G5")),
    "Effect_MissionClear": (SIGNAL, lambda: match.fanfare("C5 C5 C5 . E5 D5", 0.1, "C4+E5+G5+C6")),
    "Effect_ChallengeChangeRanking": (SIGNAL, lambda: match.fanfare("E5 G5", 0.08, "C5+E5+C6")),
    "Effect_ChallengeOver": (SIGNAL, lambda: match.fanfare("G5 E5 C5 . D5 E5", 0.13, "C4+G4+C5+E5")),
    "Effect_ChallengeComboFail": (SKILL, lambda: phrase("E5 C5 A4", 0.1, wood)),
    "Effect_ChallengeInGame_Gold": (COIN, lambda: treasure.coins(4, 0.3)),
    "Effect_ChallengeInGame_Jewel": (COIN, treasure.gem),
    "UI_InGame_CyclingHR": (SIGNAL - 1, lambda: ringing("C5+G5 E5+C6", 0.1)),
    "UI_InGame_PredictedHR": (SIGNAL - 1, lambda: ringing("A5 E6 A5 E6+A6", 0.085)),
    "UI_BattleRoyal1": (SIGNAL - 1, lambda: match.rank(first=True)),
    "UI_BattleRoyal234": (SIGNAL - 3, lambda: match.rank(first=False)),
    "UI_ChallengeInGame_TimeUp": (SIGNAL, lambda: ringing("G5 C6 G6", 0.09, size=0.6)),
    "UI_ChallengeInGame_GoldzoneHit": (SIGNAL, lambda: treasure.layer((0, 1, treasure.coins(7, 0.4)), (0, 1, ringing("C6 E6 G6 C7", 0.06)))),
    "UI_ChallengeInGame_CardChoice": (SCREEN, lambda: treasure.card_turn()),
    **{f"UI_InGame_Combo{n}": (SIGNAL - 2 + 0.15 * n, lambda n=n: match.combo(n)) for n in range(2, 14)},
}
VOICES = {
    "InGame_AudienceMiss": (CHEER - 2, lambda: reaction(1.7, ("ah", "oh"), people=30, rise=-0.28, body=0.12)),
    "InGame_AudienceGoodAndGrat": (CHEER - 1, lambda: reaction(2.2, ("eh", "ah"), people=35, rise=0.15, hands=30, whistles=1)),
    "InGame_AudiencePerfect": (CHEER, lambda: reaction(3.4, ("eh", "ah"), people=55, rise=0.25, hands=40, whistles=3, body=0.18)),
    "InGame_AudienceCritical": (CHEER + 1, cheer),
    "InGame_AudienceStartScene": (CHEER - 1, lambda: reaction(5.0, ("oh", "ah"), people=60, rise=0.2, hands=45, whistles=4, peak=0.45)),
    "InGame_CyclingHR1": (CHEER, lambda: reaction(2.0, ("oh", "oo"), people=50, rise=0.35, peak=0.55, body=0.12)),
    "InGame_CyclingHRFailure": (CHEER - 1, pity),
    "Skill_OBJ_BatterHeckle": (SKILL + 1, heckle),
    "Skill_OBJ_GreatStrain": (SKILL + 1, match.strain),
    "PlayBall": (SIGNAL + 2, lambda: announce("Play ball!", pitch=135, pace=1.2)),
    "InGameCount_3": (SIGNAL, lambda: announce("three")),
    "InGameCount_2": (SIGNAL, lambda: announce("two")),
    "InGameCount_1": (SIGNAL, lambda: announce("one")),
}
MENUS = {
    "UI_Common_ButtonAll": (SOFT, screens.click),
    "UI_Common_PlayButton": (SCREEN + 2, screens.play_button),
    "UI_Common_PopupAll": (SCREEN - 2, screens.popup),
    "UI_Common_Sliding": (SOFT - 1, screens.slide),
    "UI_Common_SlidingPopup": (SCREEN, screens.slide_with_news),
    "UI_Common_TutorialBubble": (SCREEN - 1, screens.speech_bubble),
    "UI_LeaguePopup": (CARD, screens.league),
    "Effect_AchievementsStarCount": (CARD, lambda: screens.star("E6 G#6 B6")),
    "Effect_WinStarMatch": (CARD + 1, lambda: screens.star("C6+E6 G6 C7")),
    "Effect_WinStarCount": (CARD, lambda: screens.star("G6 D7")),
    "Effect_BoxSlot": (CARD, treasure.box_lands),
    "Effect_BoxRotationCard": (CARD, treasure.card_spin),
    "Effect_RotationCard": (CARD - 2, treasure.card_turn),
    "Effect_TopCardRotation": (CARD, lambda: treasure.card_turn(sparkle=1)),
    **{f"Effect_RewardCard{name}": (CARD - 1 + i, lambda i=i: treasure.card_reveal(i))
       for i, name in enumerate(("Normal", "Minor", "Major", "Allstar", "Legend"))},
    "Effect_CardLevelUp": (CARD + 2, treasure.level_up),
    "Effect_CardLevelUpAbility": (CARD, lambda: ringing("G5 B5 D6", 0.05)),
    "Effect_Expup": (COIN - 2, treasure.gauge_fills),
    "Effect_Gold": (COIN, lambda: treasure.coins(5, 0.35)),
    "Effect_Jewel": (COIN, lambda: treasure.gem("E6 G#6 B6")),
    "Effect_EntranceFeeJewel": (COIN, lambda: treasure.gem("B6 E6")),
    "Effect_Firework_1": (CHEER, lambda: treasure.firework(1.0)),
    "Effect_Firework_2": (CHEER, lambda: treasure.firework(1.25)),
}
POOL = {
    "Effect_EntranceFeeGold": (COIN, lambda: treasure.coins(3, 0.2)),
    **{f"Emoticon_{who}_{mood}": (SIGNAL - 1, lambda who=who, mood=mood: emoticon(who, mood))
       for who in ("Man", "Girl") for mood in (1, 2, 3, 4)},
}

SOUNDS = {
    **LOOPS,
    **{f"FX/InGame/Effect_{name}": sound for name, sound in {**BATTING, **SKILLS, **PARK}.items()},
    **{f"FX/InGame/{name}": sound for name, sound in SIGNALS.items()},
    **{f"FX/InGame/Voice_{name}": sound for name, sound in VOICES.items()},
    **{f"FX/Pool/{name}": sound for name, sound in POOL.items()},
    **{f"FX/{name}": sound for name, sound in MENUS.items()},
}
CROWDS = {"cheers": cheer, "pity": pity}
