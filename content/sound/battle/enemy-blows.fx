# Skills of common enemies. Most sound like what the enemy carries.

effect dirty-stone kind=battle loudness=-30 takes=4 vary=1.4                            # The Goblin Slinger's dirty stone: mud splashes.
  noise volume=0>1@0.005>0@0.09 band=1500>600@0.09 gain=-2
  tone  pitch=240>520@0.07 volume=0>1@0.01>0@0.08 at=0.03
  tone  pitch=300>640@0.05 volume=0>1@0.01>0@0.06 at=0.12 gain=-5

effect heavy-knock kind=battle loudness=-26 takes=3 vary=0.8 length=2.45 room=14 seconds=0.4
  ring  pitch=330 partials=1,2.4,3.9 ring=0.07 fall=0.7 at=0.3 gain=-3                  # the Hob Bailiff knocks on his door
  ring  pitch=350 partials=1,2.4,3.9 ring=0.07 fall=0.7 at=0.42 gain=-5
  tone  pitch=260>110@0.1 volume=0>1@0.003>0@0.2 drive=3 at=1.9 gain=-9                # the Hob Bailiff hits with his door
  ring  pitch=247 partials=1,1.9,3.1,4.4 ring=0.16 fall=0.85 at=1.9 gain=1
  noise volume=1>0@0.12 band=1200>700@0.12 sharp=0.7 at=1.9 gain=2

effect bucked-off kind=battle loudness=-27 takes=4 vary=1.4 length=1.1
  say   goblin text=wiii pitch=420>760@0.4>300@1 speed=0.62
  tone  pitch=210>90@0.07 volume=0>1@0.004>0@0.1 at=0.98 gain=-5                         # the rider lands on his back

effect hook-rip kind=battle loudness=-27 takes=3 vary=1.1 length=0.9
  noise volume=0>1@0.12>0@0.16 band=700>1900@0.16 at=0.3 gain=-8                         # the Marsh Lizard reaches out
  ring  pitch=980 partials=1,2.7,5.4 ring=0.1 fall=0.8 at=0.44 gain=-8
  noise volume=0>1@0.04>0.4@0.1>0@0.16 band=2600>900@0.16 drive=3 at=0.58                # the Marsh Lizard tears its hook back

effect frenzy kind=battle loudness=-27 takes=3 vary=1 length=0.8
  noise volume=0>1@0.06>0.5@0.3>0@0.55 band=2600>4200@0.4 gain=-4                        # the Tally Spearman is angry, like a boiling kettle
  tone  pitch=587>784@0.3 volume=0>1@0.1>0@0.5 vibrato=14 depth=0.4 gain=-6

effect heavy-bolt kind=battle loudness=-27 takes=3 vary=0.8 length=1.2
  noise volume=0>0.5@0.5>0@0.68 band=3000>5200@0.66 gain=-12                             # the Tally Crossbow: a pen nib begins to glow
  pluck pitch=98 ring=0.24 bright=0.8 at=0.7
  tone  pitch=260>110@0.06 volume=0>1@0.003>0@0.14 drive=2 at=0.7 gain=-10

effect champion-bows kind=battle loudness=-26 takes=3 vary=0.3 length=1.8 room=16 seconds=0.5
  ring  pitch=784 partials=1,1.47,2.3 ring=0.25 fall=0.7                                 # the Pit Champion: a small bell, as he bows
  noise volume=0>1@0.77>0@0.96 band=400>1300@0.91 sharp=1.8 at=0.79 gain=-1              # his fist comes up

effect encore kind=battle loudness=-25 takes=3 vary=0.7 room=16 seconds=0.5
  tone  pitch=260>98@0.12 volume=0>1@0.003>0@0.24 drive=4 gain=-9
  ring  pitch=392 partials=1,1.47,2.3,3.6 ring=0.3 fall=0.75 gain=2                      # his fist hits like a gong
  noise volume=1>0@0.1 band=1300>700@0.1 sharp=0.7 gain=3

effect blade-rhythm kind=battle loudness=-28 takes=3 vary=0.3
  ring  pitch=1175 partials=1,2.7,5.4 ring=0.16 fall=0.7 gain=-2                         # the Twinblade's blades rub on each other
  ring  pitch=1568 partials=1,2.7,5.4 ring=0.2 fall=0.7 at=0.09
  noise volume=0>1@0.03>0@0.09 band=5200 gain=-8
