# What stands beside the road, when it is tapped.

throat ewe size=1.05 pitch=294>330@0.2>262@1 speed=0.9 rough=0.5

effect pinecones kind=alert loudness=-23 takes=2 vary=0.6 length=1.5 room=16 seconds=0.8
  noise times=4 within=0.4 volume=0>1@0.03>0@0.12 band=3400>1800@0.1 sharp=1.2 gain=2       # the branches are shaken
  ring  times=9 within=0.4 at=0.5 pitch=392 partials=1,2.4,4.1 ring=0.05 fall=0.8 gain=-2   # cones rattle down
  noise at=0.56 volume=1>0@0.12 band=900>400@0.1 sharp=0.8 drive=3 gain=2                   # and burst

effect sheep kind=battle loudness=-27 takes=3 vary=1.2 length=0.9 room=10 seconds=0.5
  say   ewe text=beh pitch=330>294@0.5>247@1

effect frog kind=battle loudness=-28 takes=3 vary=1.5 length=0.6 room=10 seconds=0.4
  tone  wave=saw pitch=147>220@0.12 vibrato=34 depth=0.3 volume=0>1@0.02>0.6@0.12>0@0.18 band=700 sharp=2 gain=2
  tone  wave=saw at=0.2 pitch=147>247@0.1 vibrato=36 depth=0.3 volume=0>1@0.02>0@0.16 band=900 sharp=2 gain=2
