# The Counting House: cold air, a clock and paper.

effect counting-house kind=air loop=24 loudness=-38 room=25 seconds=1.8
  noise volume=0>0.5@5>0.35@9>0.6@14>0@19 band=300 sharp=0.5 pan=-30                            # a cold draught
  noise volume=0>0.55@5>0.4@10>0.55@14>0@19 band=440 sharp=0.5 pan=30 at=12
  noise volume=0>0.6@2>0.3@4>0.7@5>0@8 band=990>1175@4>880@8 sharp=10 gain=-2 pan=-55 at=8         # wind under a door
  play  on=Temple_Blocks octave=4 step=1 length=0.1 hard=60 notes=d,b,d,b,d,b,d,b,d,b,d,b,d,b,d,b,d,b,d,b,d,b,d,b low=1500 gain=9 pan=35     # a tall clock
  noise times=3 volume=0>0.5@0.1>0.2@0.2>0.9@0.34>0.3@0.4>0@0.6 band=1700>3600@0.35>2200@0.6 sharp=0.8 gain=-14 pan=-20        # a page is turned
  ring  times=7 within=0.9 at=5 pitch=1480 partials=1,2.6 ring=0.06 gain=-20 pan=60              # beads of an abacus, far away
  ring  times=3 within=0.3 at=6.6 pitch=1320 partials=1,2.6 ring=0.06 gain=-19 pan=60
  ring  times=9 within=1.2 at=17 pitch=1480 partials=1,2.6 ring=0.06 gain=-20 pan=60             # the abacus again, a little longer
