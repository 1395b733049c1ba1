# The Bear Pits between two acts: the audience waits, and so does the bear.

throat guest size=1 pitch=150>185@0.4>135@1 speed=0.7 rough=0.5

effect arena kind=air loop=26 loudness=-38 room=22 seconds=1.4
  noise volume=0>0.7@4>0.5@8>0.75@12>0@19 band=430>560@8>420@16 sharp=0.7 pan=-25              # a large audience, high up
  noise volume=0>0.7@6>0.5@10>0.7@13>0@19 band=600>450@12 sharp=0.7 pan=25 at=13
  say   guest times=16 text=aoa low=900 gain=-16 pan=-35
  say   guest times=14 text=oaue low=1000 shift=4 gain=-17 pan=40
  noise times=26 volume=0>0.9@0.03>0.3@0.07>0.7@0.12>0@0.24 band=480 sharp=0.9 gain=-11 pan=-50   # torches in the wind
  noise times=22 volume=0>0.9@0.03>0.2@0.08>0.8@0.13>0@0.22 band=560 sharp=0.9 gain=-11 pan=50
  noise times=18 volume=0>1@0.002>0@0.02 band=2600 sharp=1.2 gain=-22 pan=-50
  tone  times=3 wave=saw pitch=96>134@0.35>104@0.8 vibrato=17 depth=0.15 volume=0>0.7@0.08>0.4@0.5>0@0.82 band=760 sharp=1.2 gain=-6 pan=30   # the wooden stands creak
  ring  times=7 within=0.7 at=9.3 pitch=1175 partials=1,2.76,4.1,5.4 ring=0.14 gain=-16 pan=-12   # a chain, as the bear turns over
  ring  times=5 within=0.5 at=21.6 pitch=988 partials=1,2.76,4.1,5.4 ring=0.14 gain=-18 pan=-8
  tone  wave=saw pitch=74>92@0.3>58@1.2 vibrato=23 depth=0.12 volume=0>0.6@0.25>0.5@0.7>0@1.25 band=430 sharp=1 gain=-3 pan=-10 at=10.2
