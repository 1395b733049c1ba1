# Melaena: everything rings on e, g, b and d, her blows briefly, her calls for long.

# Her two blows. Each sound begins with the swing of her bell, which rings when it hits, 0.4 seconds later.
effect melaena-downswing kind=battle loudness=-28 takes=3 vary=0.2 length=1 room=14 seconds=0.5
  noise volume=0>0.7@0.2>0@0.38 band=500>1700@0.36 sharp=1.6 gain=-8
  noise volume=1>0@0.03 band=1500 sharp=0.8 at=0.4 gain=-3
  ring  pitch=494 partials=1,1.19,1.5,2,2.67,4.07 ring=0.4 fall=0.72 at=0.4 gain=-2

effect melaena-upswing kind=battle loudness=-28 takes=3 vary=0.2 length=1 room=14 seconds=0.5
  noise volume=0>0.7@0.24>0@0.38 band=700>2400@0.36 sharp=1.6 gain=-8
  noise volume=1>0@0.03 band=2000 sharp=0.8 at=0.4 gain=-4
  ring  pitch=587 partials=1,1.19,1.5,2,2.67,4.07 ring=0.36 fall=0.72 at=0.4 gain=-2

effect melaena-calls kind=battle loudness=-23 takes=3 vary=0.2 length=1.6 room=24 seconds=0.9
  ring  pitch=784 partials=1,1.19,1.5,2,2.67,3,4.07 ring=0.7 fall=0.76 gain=-4                # she rings as if for supper
  ring  pitch=659 partials=1,1.19,1.5,2,2.67,3,4.07 ring=0.8 fall=0.76 at=0.3 gain=-4
  noise volume=0>0.7@0.3>0@0.4 band=2600>500@0.38 sharp=1.4 at=0.05 gain=-9   # the enemies come

effect melaena-wave kind=battle loudness=-22 takes=3 vary=0.2 length=1.7 room=26 seconds=1
  noise volume=1>0@0.05 band=900 sharp=0.7 drive=2 gain=1                     # the bell is set on the road
  ring  pitch=294 partials=1,1.19,1.5,2,2.67,3,4.07 ring=1.3 fall=0.8 gain=-2
  ring  pitch=147 partials=1,2.014,4.02 ring=1.5 fall=0.75 gain=-3
  noise volume=0>0.8@0.12>0@0.7 band=500>1500@0.6 sharp=1.3 at=0.04 gain=-7   # the wave runs out

effect melaena-rings kind=battle loudness=-26 takes=3 vary=0.2 length=1.1 room=22 seconds=0.7
  ring  pitch=494 partials=1,1.19,1.5,2,2.67,4.07 ring=0.6 fall=0.7                           # her bell is hit
  ring  pitch=784 partials=1,1.19,1.5,2,2.67 ring=0.7 fall=0.66 at=0.12 gain=-3               # she is healed
