# The skills of specialised golem towers. Most have two sounds: the golem begins, and the skill works. The Deep Guardian sounds like the ground,
# the Root Guardian like wood and leaves, the Sky Guardian like bells and light.

effect ember-breath kind=battle loudness=-26 takes=2 vary=0.8 length=0.75 room=10 seconds=0.4
  tone  wave=saw pitch=62>98@0.5 vibrato=9 depth=0.05 volume=0>0.8@0.35>0@0.65 band=420>760@0.5 sharp=2 gain=2                # the Deep Guardian breathes like a bellows
  noise volume=0>1@0.5>0@0.7 low=500>2400@0.5 gain=-6

effect ember-ground kind=battle loudness=-23 takes=2 vary=0.8 length=1.4 room=12 seconds=0.5
  tone  pitch=180>60@0.15 volume=0>1@0.004>0@0.35 drive=2 gain=-6             # two fists
  noise volume=0>1@0.05>0.7@0.35>0@0.9 low=300>1900@0.25>500@0.9 sharp=1.3 high=140 drive=2 gain=4            # fire runs out over the ground
  ring  times=5 within=0.45 at=0.05 pitch=460 partials=1,1.5,2.2 ring=0.08 fall=0.7 gain=-8   # stones split
  noise times=12 within=0.8 at=0.25 volume=1>0@0.008 band=2700 sharp=1 gain=-5

effect tremor-leap kind=battle loudness=-26 takes=2 vary=0.8 length=0.7 room=8 seconds=0.3
  tone  wave=triangle pitch=180>420@0.4 volume=0>0.8@0.2>0@0.5 at=0.05 gain=-6                # he jumps
  noise volume=0>1@0.35>0@0.55 band=500>1500@0.45 sharp=1.2 at=0.05
  ring  times=3 within=0.2 pitch=330 partials=1,1.6,2.4 ring=0.08 fall=0.7 gain=-6            # stones rattle on his body

effect tremor kind=battle loudness=-22 takes=2 vary=0.8 length=2 room=14 seconds=0.6
  tone  pitch=150>48@0.14 volume=0>1@0.004>0@0.5 drive=2 gain=-14             # he lands, and two more waves follow
  noise volume=1>0@0.15 low=1600>400@0.1 drive=2 gain=2
  ring  pitch=220 partials=1,1.45,2.1,2.9 ring=0.3 fall=0.85 drive=2 gain=-5
  noise volume=0>1@0.05>0@0.4 band=330>220@0.4 sharp=1.5 low=800 drive=3 at=0.7 gain=5
  noise volume=0>1@0.05>0@0.45 band=300>200@0.4 sharp=1.5 low=700 drive=3 at=1.4 gain=1
  ring  times=9 within=0.8 at=0.1 pitch=520 partials=1,1.6,2.4 ring=0.06 fall=0.7 gain=-6     # slabs fall back

effect halo-opens kind=battle loudness=-24 takes=2 vary=0.2 length=1.7 room=30 seconds=0.9
  play  on=Celesta notes=g',b',d'',g'' octave=4 step=0.08 length=0.6 hard=80 rise=5
  tone  wave=triangle pitch=392 vibrato=5 depth=0.004 volume=0>1@0.25>0.6@0.7>0@1.3 gain=-5   # the halo widens
  tone  wave=triangle pitch=587 vibrato=6 depth=0.004 volume=0>1@0.35>0.6@0.7>0@1.4 gain=-7 pan=-30
  tone  wave=triangle pitch=784 vibrato=7 depth=0.004 volume=0>1@0.45>0.6@0.7>0@1.5 gain=-9 pan=30

effect sunstone-throw kind=battle loudness=-27 takes=3 vary=0.2 length=0.45 room=14 seconds=0.3
  ring  pitch=1175 partials=1,2.01,3.02 ring=0.2 fall=0.6 gain=-4             # a small sun is thrown
  tone  wave=triangle pitch=587>1175@0.12>784@0.35 vibrato=14 depth=0.01 volume=0>1@0.03>0@0.38

effect sunstone-burst kind=battle loudness=-23 takes=3 vary=0.2 length=1.1 room=24 seconds=0.6
  noise volume=0>1@0.008>0@0.35 band=900>4800@0.12>1600@0.35 sharp=0.9 drive=2                # light breaks out
  tone  pitch=294>98@0.1 volume=0>1@0.004>0@0.3 gain=-5
  ring  pitch=784 partials=1,1.5,2,3 ring=0.6 fall=0.6 gain=-3                # a gong in g and d
  ring  times=7 within=0.4 at=0.08 pitch=2349 partials=1,2.32 ring=0.12 fall=0.5 gain=-9      # pieces of light

effect canopy-spreads kind=battle loudness=-24 takes=2 vary=0.6 length=1.5 room=14 seconds=0.5
  tone  wave=saw pitch=31>74@0.5>58@0.7 vibrato=9 depth=0.15 volume=0>0.9@0.1>1@0.4>0@0.7 band=480>820@0.6 sharp=6 gain=4     # branches stretch
  noise volume=0>1@0.45>0.5@0.7>0.8@0.9>0@1.35 band=1800>3800@0.8 sharp=1.3 low=6500          # the leaves of a whole tree
  noise times=14 within=0.8 at=0.35 volume=1>0@0.03 band=3200 sharp=1.8 low=7000 gain=-2

effect roots-called kind=battle loudness=-26 takes=2 vary=0.8 length=0.75 room=10 seconds=0.3
  tone  wave=saw pitch=44>28@0.5 vibrato=7 depth=0.2 volume=0>1@0.15>0@0.65 band=700>420@0.6 sharp=6 gain=4                   # the golem bends down
  noise times=6 within=0.4 at=0.1 volume=0>1@0.01>0@0.07 band=620 sharp=2 gain=2              # something moves under the ground

effect roots-grasp kind=battle loudness=-24 takes=3 vary=1 length=1.1 room=9 seconds=0.35
  noise volume=0>1@0.01>0@0.2 band=420>1300@0.15 sharp=1.1 gain=2             # the earth bursts
  tone  pitch=170>70@0.12 volume=0>1@0.004>0@0.25 gain=-13
  tone  wave=saw pitch=34>88@0.22 vibrato=11 depth=0.15 volume=0>1@0.05>0@0.28 band=560>980@0.25 sharp=6 at=0.1 gain=5        # roots pull tight, twice
  tone  wave=saw pitch=40>112@0.26 vibrato=9 depth=0.15 volume=0>1@0.05>0@0.32 band=700>1250@0.3 sharp=6 at=0.45 gain=5
  ring  pitch=247 partials=1,2.3,3.9 ring=0.13 fall=0.7 at=0.32 gain=-4
  ring  pitch=294 partials=1,2.3,3.9 ring=0.15 fall=0.7 at=0.75 gain=-3
