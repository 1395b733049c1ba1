# Two upgrades that need stars won on hell difficulty: the golem towers' meteor, and the mage towers' extra hit.

effect meteor-fall kind=battle loudness=-26 takes=3 vary=0.8 room=24 seconds=0.7
  tone  pitch=2350>620@0.5 vibrato=17 depth=0.02 volume=0>0.5@0.12>0.9@0.46>0@0.56 gain=-5      # the meteor whistles, lower and louder
  noise volume=0>0.4@0.2>1@0.48>0@0.58 band=5200>900@0.5 sharp=1.4 gain=0                        # the air it tears through
  noise times=8 within=0.45 at=0.08 volume=1>0@0.01 band=4200 sharp=2 gain=-8                    # sparks

effect meteor-land kind=alert loudness=-21 takes=3 vary=1 room=26 seconds=1.2
  tone  pitch=150>44@0.22 volume=0>1@0.003>0.6@0.15>0@0.6 gain=-7                                # it hits the ground
  noise volume=1>0.5@0.07>0@0.5 low=5200>420@0.3 drive=3 gain=1
  ring  pitch=392 partials=1,2.32,4.25 ring=0.8 fall=0.6 at=0.02 gain=-5                         # its iron rings like a bell
  ring  pitch=587 partials=1,2.32,4.25 ring=0.6 fall=0.6 at=0.05 gain=-9
  ring  times=6 within=0.4 at=0.2 pitch=1568 partials=1,2.32 ring=0.1 gain=-13                   # splinters fall

effect second-strike kind=battle loudness=-27 takes=4 vary=0.3 length=0.3 room=18 seconds=0.5
  tone  pitch=587>880@0.05 volume=0>1@0.004>0@0.12 gain=-3                                       # two notes, the second a fifth higher
  tone  pitch=880>1319@0.05 at=0.07 volume=0>1@0.004>0@0.16 gain=-1
  noise volume=1>0@0.1 band=3600>1500@0.1 sharp=1.6 at=0.07 gain=-2
  ring  pitch=1760 partials=1,2.32,4.25 ring=0.22 fall=0.55 at=0.07 gain=-8
