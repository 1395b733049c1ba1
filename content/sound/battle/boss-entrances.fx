# A boss enters: a deep beat and the enemies' theme, e b c' b, on low brass. What follows is different for each boss.

effect boss-comes kind=alarm loudness=-19 length=1.8 room=26 seconds=1.1
  play  on=Trombone notes=e+e',b+b',c'+c'',b+b' octave=2 step=0.2 length=0.3 hard=104 rise=5 gain=7
  ring  pitch=165 partials=1,1.59,2.14,2.65,3.5 ring=0.35 fall=0.9 drive=2 gain=1

effect barduck-comes like=boss-comes kind=alarm loudness=-21 length=2.8 room=26 seconds=1.1
  tone  wave=saw pitch=196>262@0.5 vibrato=21 depth=0.3 volume=0>0.7@0.1>0@0.55 band=1100 sharp=1.6 at=0.85 gain=10       # Barduck: a hinge
  noise volume=1>0@0.3 band=900>420@0.2 sharp=0.7 drive=2 at=1.4 gain=6                                                 # the toll barrier falls
  ring  pitch=262 partials=1,1.9,3.1,4.4 ring=0.25 fall=0.85 at=1.4 gain=3
  ring  times=12 within=0.6 at=1.55 pitch=1175 partials=1,1.47,2.3 ring=0.12 fall=0.75 gain=-6                          # the coins in his cup jump

effect harold-comes like=boss-comes kind=alarm loudness=-21 length=3 room=38 seconds=1.5
  ring  pitch=494 partials=1,1.03,1.52,2.2,2.9,3.9 ring=0.8 fall=0.8 at=0.9 gain=0                                      # Harold: a lantern's bell with a crack
  noise volume=1>0@0.1 band=2300 sharp=2 drive=3 at=0.9 gain=-5
  ring  pitch=392 partials=1,1.03,1.52,2.2,2.9,3.9 ring=1 fall=0.8 at=1.55 gain=-1                                      # the bell once more, lower
  noise volume=1>0@0.1 band=1900 sharp=2 drive=3 at=1.55 gain=-7

effect ossla-comes like=boss-comes kind=alarm loudness=-19 length=2.8 room=26 seconds=1.1
  tone  pitch=1175>1568@0.06 vibrato=17 depth=0.05 volume=0>1@0.02>0.7@0.3>0@0.36 at=0.85 gain=-6                       # Ossla: her whistle
  tone  pitch=1568>1175@0.1 vibrato=17 depth=0.05 volume=0>1@0.02>0@0.2 at=1.2 gain=-4
  say   bear text=roaa pitch=131>196@0.3>98@1 speed=0.6 at=1.35 gain=23                                                  # Ossla's bear

effect steward-comes like=boss-comes kind=alarm loudness=-21 length=2.8 room=26 seconds=1.1
  ring  times=22 within=0.7 at=0.85 pitch=587 partials=1,1.47,2.3 ring=0.1 fall=0.8 gain=-1                             # the Steward: the chain of his account book
  tone  pitch=330>123@0.08 volume=1>0@0.25 drive=3 at=1.75 gain=-4                                                      # a seal is stamped
  noise volume=1>0@0.16 band=900>500@0.12 sharp=0.7 drive=2 at=1.75 gain=8
  ring  pitch=247 partials=1,1.5,2.4 ring=0.3 fall=0.8 at=1.75 gain=4

effect mogra-comes like=boss-comes kind=alarm loudness=-21 length=2.8 room=30 seconds=1.2
  ring  times=20 within=0.8 at=0.85 pitch=1568 partials=1,2.32,4.25 ring=0.1 fall=0.7 gain=-4                           # Mogra: ice cracks
  ring  pitch=220 partials=1,2.3,3.9,5.2 ring=0.3 fall=0.85 drive=2 at=1.1 gain=1                                       # her club comes down twice
  noise volume=1>0@0.12 band=800>500@0.1 sharp=0.7 drive=2 at=1.1 gain=7
  ring  pitch=196 partials=1,2.3,3.9,5.2 ring=0.35 fall=0.88 drive=2 at=1.65 gain=2
  noise volume=1>0@0.3 band=900>420@0.25 sharp=0.7 drive=2 at=1.65 gain=7

effect collector-comes like=boss-comes kind=alarm loudness=-21 length=3 room=34 seconds=1.4
  pluck pitch=247 ring=0.5 bright=0.6 at=0.85 gain=7                                                                    # the Pale Collector: a thread is pulled tight
  pluck pitch=262 ring=0.5 bright=0.6 at=1.05 gain=7
  tone  pitch=988 vibrato=5 depth=0.006 volume=0>0.9@0.5>0@1.4 at=1.2 gain=-4                                           # a wet finger on the edge of a glass
  tone  pitch=1047 vibrato=5 depth=0.006 volume=0>0.6@0.7>0@1.3 at=1.25 gain=-2
  ring  pitch=494 partials=1,2.32,4.25 ring=0.7 fall=0.6 at=1.25 gain=-2
