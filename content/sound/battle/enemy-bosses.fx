# What bosses announce and do. Each begins low and far away, so that it is heard before it is seen.

throat ogre   size=1.45 pitch=78>90@0.3>56@1 speed=0.75 rough=0.8

effect toll-slam kind=battle loudness=-21 takes=2 vary=0.6 length=2 room=18 seconds=0.7
  ring  times=5 within=0.4 pitch=784 partials=1,1.47,2.3 ring=0.12 fall=0.75 gain=-13                         # he rattles his cup
  say   ogre text=roo at=0.72 gain=-4                                                                         # his roof flies off
  tone  pitch=150>48@0.14 volume=0>1@0.004>0.5@0.14>0@0.5 drive=2 at=1.36 gain=-3                              # the barrier comes down
  noise volume=1>0@0.3 low=1500>400@0.2 drive=2 at=1.36 gain=2
