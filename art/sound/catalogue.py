"""All generated effects, each with its loudness and the function that makes it.

Loudness is that of the loudest 0.4 s, in LUFS. The crack of the bat is the loudest sound. Music is at -20, the waiting crowd is
below it, and sounds of the menus are soft.
"""
from effects import bat, crowd, park, pitches, screens, signals, skills, treasure
from effects.announcer import announce
from effects.chimes import phrase, ringing, riser, wood
from effects.people import emoticon, heckle

CRACK, CHEER, SIGNAL, SKILL, OBJECT, AIR, MURMUR = -15, -16, -18, -20, -18, -23, -27
COIN, CARD, SCREEN, SOFT = -21, -20, -23, -26

# Sounds that loop without an audible seam.
LOOPS = {
    "FX/InGame/Voice_InGame_Audience": (MURMUR, crowd.ambience),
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
    "PitchFastball": (AIR, pitches.fast_pitch),
    "PitchBreakingball": (AIR, pitches.breaking_pitch),
    "OBJ_Sball_de_SteelBall": (SKILL, pitches.steel_ball),
    "OBJ_Sball_de_TennisBall": (SKILL, pitches.tennis_ball),
    "OBJ_Sball_de_TableTennisBall": (SKILL, pitches.table_tennis_ball),
    "OBJ_Sball_de_NinjaBall": (SKILL, pitches.ninja_ball),
    "OBJ_Sball_de_PhantomBall": (SKILL, pitches.phantom_ball),
    "OBJ_Sball_de_FlareBall": (SKILL, pitches.flare_ball),
    "OBJ_CommonBall": (SKILL - 2, pitches.ball_appears),
    "PoleShaft": (OBJECT, park.foul_pole),
}
AROUND = {
    "Roar": (CHEER + 2, lambda: crowd.cheer(4.5)),
    "FarHit": (AIR - 1, bat.far_hit),
    **{f"RivalScores{take}": (SIGNAL - 4, lambda notes=notes: ringing(notes, 0.11, wood, size=0.5))
       for take, notes in (("", "E4 C4"), ("_2", "G4 C4"), ("_3", "E4 G3"))},
    "Foul": (SIGNAL - 3, lambda: phrase("A4 E4", 0.09, wood)),
    "Mitt": (AIR + 1, bat.mitt),
}
SKILLS = {
    "InGame_DefensiveSkill": (SKILL, lambda: skills.skill_used(attack=False)),
    "InGame_AttackSkill": (SKILL, lambda: skills.skill_used(attack=True)),
    "OBJ_Sbatter_de_Ink": (SKILL, skills.ink),
    "OBJ_Sbatter_de_Glue": (SKILL, skills.glue),
    "OBJ_Sbatter_de_Ice": (SKILL, skills.ice),
    "OBJ_Sbatter_de_JeerTension": (SKILL, skills.jeers),
    "Skill_Sbatter_bf_BigBat": (SKILL, lambda: skills.bat_grows(monster=False)),
    "Skill_Sbatter_bf_MonsterBat": (SKILL, lambda: skills.bat_grows(monster=True)),
    "Skill_Sbatter_bf_PointShield": (SKILL, lambda: skills.shield(armour=False)),
    "Skill_Sbatter_bf_PointArmor": (SKILL, lambda: skills.shield(armour=True)),
    "Skill_Sbatter_bf_ComboBlock": (SKILL, skills.combo_saved),
    "Skill_Sbatter_bf_Berserk": (SKILL, skills.berserk),
    "Skill_PredictedHRGauge": (SKILL, lambda: riser(0.8, 262, 1047)),
}
PARK = {
    "InGame_BoxObj": (OBJECT, park.box_hit),
    "InGame_ScoreboardObj": (OBJECT, park.scoreboard_hit),
    "InGame_CutSceneCamera": (AIR, park.camera_moves),
    "Snowball": (OBJECT, park.snowball),
    "OBJ_symbol_BellTower": (OBJECT, park.tower_bell),
    "OBJ_symbol_PineValleyPark": (OBJECT, park.mountain_horn),
    "OBJ_symbol_LanternPlaza": (OBJECT, park.wheel_of_lights),
    "OBJ_symbol_Lighthouse": (OBJECT, park.lighthouse),
    "OBJ_symbol_CanyonIsland": (OBJECT, park.windmill),
}
SIGNALS = {
    "Effect_InGame_GameOverCount": (SIGNAL - 2, signals.last_seconds),
    "Effect_ChallengeComboFail": (SKILL, lambda: phrase("E5 C5 A4", 0.1, wood)),
    "Effect_ChallengeInGame_Gold": (COIN, lambda: treasure.coins(4, 0.3)),
    "Effect_ChallengeInGame_Jewel": (COIN, treasure.gem),
    "UI_InGame_CyclingHR": (SIGNAL - 1, lambda: ringing("C5+G5 E5+C6", 0.1)),
    "UI_InGame_PredictedHR": (SIGNAL - 1, lambda: ringing("A5 E6 A5 E6+A6", 0.085)),
    "UI_BattleRoyal1": (SIGNAL - 1, lambda: signals.rank(first=True)),
    "UI_BattleRoyal234": (SIGNAL - 3, lambda: signals.rank(first=False)),
    "UI_ChallengeInGame_TimeUp": (SIGNAL, lambda: ringing("G5 C6 G6", 0.09, size=0.6)),
    "UI_ChallengeInGame_GoldzoneHit": (SIGNAL, signals.gold_zone),
    "UI_ChallengeInGame_CardChoice": (SCREEN, treasure.card_turn),
    **{f"UI_InGame_Combo{n}": (SIGNAL - 2 + 0.15 * n, lambda n=n: signals.combo(n)) for n in range(2, 10)},
    **{f"UI_InGame_Combo{10 + i}": (SIGNAL, lambda i=i: signals.combo_song(i)) for i in range(4)},
}
VOICES = {
    "InGame_AudienceMiss": (CHEER - 2, lambda: crowd.sigh(1.7, people=30)),
    "InGame_AudienceGoodAndGrat": (CHEER - 7, lambda: crowd.held_breath(1.2, people=25)),
    "InGame_AudiencePerfect": (CHEER - 6, lambda: crowd.held_breath(1.5, people=40)),
    "InGame_AudienceCritical": (CHEER - 5, lambda: crowd.held_breath(1.8, people=60)),
    "InGame_AudienceStartScene": (CHEER - 1, crowd.welcome),
    "InGame_CyclingHR1": (CHEER, crowd.held_breath),
    "InGame_CyclingHRFailure": (CHEER - 1, lambda: crowd.sigh(2.4, people=45)),
    "Skill_OBJ_BatterHeckle": (SKILL + 1, heckle),
    "Skill_OBJ_GreatStrain": (SKILL + 1, skills.strain),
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
    "Effect_AchievementsStarCount": (CARD, lambda: screens.star("E6 G#6 B6")),
    "Effect_WinStarMatch": (CARD + 1, lambda: screens.star("C6+E6 G6 C7")),
    "Effect_WinStarCount": (CARD, lambda: screens.star("G6 D7")),
    "Effect_BoxSlot": (CARD, treasure.box_lands),
    "Effect_BoxRotationCard": (CARD, treasure.card_spin),
    "Effect_RotationCard": (CARD - 2, treasure.card_turn),
    "Effect_TopCardRotation": (CARD, lambda: treasure.card_turn(sparkles=True)),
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
    **{f"FX/InGame/Park_{name}": sound for name, sound in AROUND.items()},
    **{f"FX/InGame/{name}": sound for name, sound in SIGNALS.items()},
    **{f"FX/InGame/Voice_{name}": sound for name, sound in VOICES.items()},
    **{f"FX/Pool/{name}": sound for name, sound in POOL.items()},
    **{f"FX/{name}": sound for name, sound in MENUS.items()},
}
CROWDS = {"cheers": lambda: crowd.cheer(5.0), "sighs": lambda: crowd.sigh(2.4, people=45)}

# Sounds that are played at each pitch have several versions, so that none is heard twice in a row.
TAKES = 3
REPEATED = {
    *(f"FX/InGame/Effect_Swing{name}" for name in ("Miss", "Hit", "BAD", "GOOD", "GREAT", "PERFECT", "CRITICAL")),
    *(f"FX/InGame/Voice_InGame_Audience{name}" for name in ("Miss", "GoodAndGrat", "Perfect", "Critical")),
    *(f"FX/InGame/Park_{name}" for name in ("Roar", "FarHit", "Mitt")),
    "FX/InGame/Effect_InGame_CutSceneCamera",
}
