# Things beside the road that the player can tap.

throat ewe size=1.05 pitch=294>330@0.2>262@1 speed=0.9 rough=0.5

effect pinecones kind=alert loudness=-23 takes=2 vary=0.6 length=1.5 room=16 seconds=0.8
  noise times=4 within=0.4 volume=0>1@0.03>0@0.12 band=3400>1800@0.1 sharp=1.2 gain=2       # the branches are shaken
  ring  times=9 within=0.4 at=0.5 pitch=392 partials=1,2.4,4.1 ring=0.05 fall=0.8 gain=-2   # cones rattle down
  noise at=0.56 volume=1>0@0.12 band=900>400@0.1 sharp=0.8 drive=3 gain=2                   # the cones burst

effect sheep kind=battle loudness=-27 takes=3 vary=1.2 length=0.9 room=10 seconds=0.5
  say   ewe text=beh pitch=330>294@0.5>247@1

effect frog kind=battle loudness=-28 takes=3 vary=1.5 length=0.6 room=10 seconds=0.4
  tone  wave=saw pitch=147>220@0.12 vibrato=34 depth=0.3 volume=0>1@0.02>0.6@0.12>0@0.18 band=700 sharp=2 gain=2
  tone  wave=saw at=0.2 pitch=147>247@0.1 vibrato=36 depth=0.3 volume=0>1@0.02>0@0.16 band=900 sharp=2 gain=2

# The cones have grown back.
effect pinecones-ripe kind=battle loudness=-30 takes=2 vary=0.6 length=0.8 room=14 seconds=0.5
  tone  wave=saw pitch=196>294@0.25 vibrato=26 depth=0.2 volume=0>0.6@0.05>0@0.28 band=900 sharp=2 gain=-5     # the branches bend
  ring  times=4 within=0.35 at=0.1 pitch=392 partials=1,2.4,4.1 ring=0.06 fall=0.8

effect frostflower kind=battle loudness=-25 takes=3 vary=0.2 length=0.8 room=20 seconds=0.7
  noise volume=0>0.8@0.14>0@0.17 band=2400>5600@0.16 sharp=2 gain=-7                        # The frost flower draws breath
  ring  times=5 within=0.14 pitch=2637 partials=1,1.58,2.3 ring=0.06 fall=0.6 gain=-8
  ring  pitch=1568 partials=1,2.32,4.25 ring=0.3 fall=0.5 at=0.18                           # the flower's petals burst

effect frostflower-opens kind=battle loudness=-31 takes=3 vary=0.2 length=1.1 room=24 seconds=0.8
  ring  pitch=1175 partials=1,2.32,4.25 ring=0.35 fall=0.45 gain=-2                         # the flower opens again, leaf by leaf
  ring  pitch=1568 partials=1,2.32,4.25 ring=0.35 fall=0.45 at=0.13 gain=-2
  ring  pitch=1976 partials=1,2.32,4.25 ring=0.5 fall=0.45 at=0.26

# Ground that harms: a soft sound for some of the units that step on it.
effect poison-pool kind=battle loudness=-31 takes=4 vary=1.5 length=0.7 room=10 seconds=0.4
  noise volume=0>1@0.03>0@0.14 band=900>420@0.12 sharp=1.1                                  # a boot goes in
  tone  times=4 within=0.35 at=0.1 pitch=196>440@0.06 volume=0>1@0.01>0@0.07 gain=-3        # bubbles come up
  noise volume=0>0.6@0.1>0@0.4 band=4600>3200@0.4 sharp=1.4 at=0.2 gain=-12                 # the bubbles hiss

effect hot-ground kind=battle loudness=-31 takes=4 vary=1.2 length=0.7 room=8 seconds=0.3
  noise volume=0>1@0.02>0.4@0.14>0@0.5 band=3800>2200@0.45 sharp=1.3 gain=-2                # a shoe sizzles
  noise volume=0>0.9@0.05>0@0.3 low=300>1100@0.06>350@0.28 drive=2 gain=1                   # a flame touches the shoe
  noise times=5 within=0.35 at=0.05 volume=1>0@0.01 band=2600 sharp=1 gain=-5
