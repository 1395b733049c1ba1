# Skills of common enemies that hit an area. Nearly all are heard when the skill begins, so that the player looks for the mark on the ground.

effect cinder-ring kind=battle loudness=-25 takes=3 vary=0.4 length=2.5 room=14 seconds=0.5
  ring  pitch=587 partials=1,1.41,2.09 ring=0.1 fall=0.8 gain=-9
  ring  times=7 within=1.31 at=0.15 pitch=587 partials=1,1.41,2.09 ring=0.08 fall=0.8 gain=-7                  # the Cinder Priest: the chain of his censer
  noise volume=0>0.3@0.39>0@0.78>0.6@1.26>0@1.75 band=420>1300@1.36 sharp=1.6 gain=-2                          # the censer swings round and round
  noise volume=1>0.5@0.15>0@0.6 low=1600>350@0.3 high=130 drive=2 at=1.77 gain=4                               # the ring catches fire
  ring  pitch=294 partials=1,1.47,2.3 ring=0.25 fall=0.7 at=1.77 gain=-9

effect pitch-cough kind=battle loudness=-25 takes=3 vary=0.8 length=2 room=10 seconds=0.4
  tone  pitch=220>330@1.34 vibrato=9 depth=0.2 volume=0>0.5@0.05>0.7@1.08>0@1.48 drive=4 gain=-9               # the Pitch Thrower: his jar swells
  noise times=17 within=1.34 volume=0>1@0.02>0@0.08 band=700 sharp=3 gain=4                                    # the jar bubbles
  tone  pitch=392>147@0.1 volume=1>0@0.2 drive=2 at=1.52 gain=-6                                               # the jar spits
  noise volume=1>0@0.3 band=1100>400@0.2 sharp=0.8 at=1.52 gain=7

effect frost-shells kind=battle loudness=-25 takes=3 vary=0.4 length=2.3 room=16 seconds=0.5
  ring  times=10 within=1.22 pitch=392 partials=1,2.7,5.4 ring=0.06 fall=0.8 gain=-2                           # the Frost Mortar: its barrel is raised
  tone  pitch=294>110@0.1 volume=1>0@0.18 drive=4 at=1.4 gain=-7                                               # the shot
  noise volume=1>0@0.16 band=1100>600@0.1 sharp=0.7 at=1.4 gain=5
  ring  times=5 within=0.1 pitch=1568 partials=1,2.32,4.25 ring=0.18 fall=0.5 at=1.57 gain=-8                  # five icicles

effect drake-breath kind=battle loudness=-25 takes=3 vary=0.8 length=2.6 room=12 seconds=0.5
  noise volume=0>0.6@0.06>1@0.81>0@1.25 band=500>1900@0.96 sharp=2 gain=5                                      # the Ember Drake: a long breath in
  noise volume=0>1@0.05>0.7@0.6>0@1.1 low=900>1500@0.1>260@1 high=130 drive=2 at=1.32 gain=4                   # the drake breathes out its fire
  tone  wave=saw pitch=147>98@0.6 volume=0>0.6@0.05>0@0.8 low=900>300@0.7 at=1.32 gain=-10

effect ogre-heaves kind=battle loudness=-25 takes=3 vary=0.8 length=1.9 room=10 seconds=0.4
  say   ogre text=hrrum pitch=165>247@0.5>196@1.61                                                             # the Hammer Ogre groans
  noise volume=0>0.3@0.72>1@1.73>0@1.85 band=260>900@1.73 sharp=1.6 gain=-2                                    # the Hammer Ogre lifts his hammer

effect drum-hammer kind=battle loudness=-23 takes=3 vary=0.8 length=1.2 room=16 seconds=0.6
  ring  pitch=247 partials=1,1.59,2.14,2.65 ring=0.3 fall=0.9 drive=2 gain=1                                   # the hammer hits the road
  tone  pitch=294>98@0.1 volume=1>0@0.3 drive=4 gain=-17
  noise volume=1>0@0.22 band=900>400@0.15 sharp=0.7 drive=2 gain=4
  noise times=6 within=0.35 at=0.08 volume=1>0@0.04 band=1500 sharp=1.4 gain=-9                                # gravel comes down
