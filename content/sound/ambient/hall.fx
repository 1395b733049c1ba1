# The Hall of Keepers: broken windows and an empty table.

effect hall kind=air loop=26 loudness=-38 room=30 seconds=2
  noise volume=0>0.6@5>0.4@9>0.7@14>0@20 band=360 sharp=0.5 pan=-25                             # two draughts that pass each other
  noise volume=0>0.5@6>0.65@10>0.4@15>0@20 band=520 sharp=0.5 pan=25 at=13
  noise volume=0>0.7@2>0.3@4>0.9@6.5>0@10 band=880>1175@2.5>990@5>1320@7>880@10 sharp=12 gain=-4 pan=-40 at=3       # wind in a broken window
  noise volume=0>0.8@3>0.4@5>0@8 band=1175>990@3>1175@5>880@8 sharp=12 gain=-6 pan=45 at=14
  tone  times=3 wave=saw pitch=34>58@0.5>41@0.8>29@1.3 volume=0>0.8@0.1>0.5@0.6>0.9@0.8>0@1.3 band=640 sharp=3 gain=-7 pan=15        # wooden beams creak
  ring  times=4 pitch=2350 partials=1,2.32,4.25 ring=0.5 gain=-27 pan=-55                        # a piece of glass falls out
  tone  wave=saw pitch=48>75@0.7>62@1.1 volume=0>0.5@0.2>0.7@0.9>0@1.1 band=900 sharp=4 gain=-5 pan=60 at=10.5       # a door far away that nobody shuts
  noise volume=0>1@0.01>0@0.35 low=420 gain=0 pan=60 at=11.6
  ring  pitch=196 partials=1,1.6,2.7 ring=0.25 gain=-19 pan=60 at=11.6
