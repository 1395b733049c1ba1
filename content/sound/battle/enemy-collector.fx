# The Pale Collector: glass, thread and good manners. He is quiet until he bursts.

effect collector-surety kind=battle loudness=-25 takes=3 vary=0.3 length=1.7 room=22 seconds=0.9
  noise volume=0>1@0.3>0@0.6 band=900>2400@0.6 sharp=2.2 gain=-8                                              # a thread runs round in a ring
  ring  pitch=587 partials=1,2.32,4.25 ring=0.6 fall=0.6 at=0.7 gain=-2                                       # a glass case closes: d, a
  ring  pitch=880 partials=1,2.32,4.25 ring=0.6 fall=0.6 at=0.78 gain=-4

effect collector-fire kind=battle loudness=-24 takes=3 vary=0.4 length=1.7 room=18 seconds=0.7
  ring  pitch=392 partials=1,1.41,2.09,2.83 ring=0.3 fall=0.7 at=0.64 gain=-5                                 # the needle goes in
  noise volume=0>1@0.05>0.4@0.4>0@0.9 band=1600>700@0.8 sharp=1.4 at=0.66                                     # cold fire runs round him
  tone  pitch=220>165@0.6 vibrato=7 depth=0.4 volume=0>0.6@0.1>0@0.8 at=0.66 gain=-8

effect collector-threads kind=battle loudness=-24 takes=3 vary=0.4 length=1.8 room=14 seconds=0.6
  noise times=3 within=0.14 volume=0>1@0.04>0@0.16 band=700>2600@0.12 sharp=2.6 gain=-3                       # threads fly
  pluck pitch=147 ring=0.5 bright=0.5 at=0.14 gain=-1                                                         # the threads tighten, each higher
  pluck pitch=156 ring=0.4 bright=0.5 at=0.5 gain=-3
  pluck pitch=165 ring=0.4 bright=0.6 at=0.95 gain=-3
  pluck pitch=175 ring=0.4 bright=0.6 at=1.4 gain=-3

effect collector-seizure kind=battle loudness=-21 takes=3 vary=0.3 length=3.5 room=22 seconds=0.9
  ring  pitch=587 partials=1,2.32,4.25 ring=0.5 fall=0.7 gain=-8                                                   # a single glass rings, as a warning
  tone  wave=saw pitch=147>440@2.45 vibrato=9 depth=0.3 volume=0>0.7@0.05>1@2.4>0@2.52 band=900 sharp=1.4 gain=-3  # he winds himself tight
  noise volume=0>0.3@0.1>1@2.45>0@2.52 band=500>3000@2.5 sharp=2.4 gain=-6
  tone  pitch=247>82@0.14 volume=0>1@0.004>0.4@0.14>0@0.4 drive=4 at=2.54 gain=-8                                  # he bursts
  ring  times=9 within=0.3 at=2.54 pitch=1175 partials=1,2.32,4.25 ring=0.16 fall=0.7 gain=-5                      # glass all over the road
  noise volume=1>0@0.4 band=1100>420@0.3 sharp=0.7 drive=2 at=2.54 gain=4
