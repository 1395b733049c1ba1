# Embral, a dragon, is larger than everybody else: her voice rolls for seconds, and she breathes in before her fire.

effect embral-roars kind=alert loudness=-22 takes=2 vary=0.5 length=2.4 room=26 seconds=1
  tone  pitch=98>147@0.25>65@1.5 volume=0>1@0.08>0.7@0.9>0@1.7 drive=5 vibrato=12 depth=0.07 gain=-17      # her roar, from deep in her chest
  tone  pitch=247>370@0.25>165@1.4 volume=0>0.8@0.1>0@1.5 drive=4 vibrato=15 depth=0.05 gain=-7            # the same roar, from her throat
  noise volume=0>1@0.1>0.4@0.9>0@1.7 band=900>500@1.4 sharp=0.7 drive=2 gain=-3
  noise times=7 within=1 at=1.1 volume=1>0@0.05 band=1100 sharp=0.8 gain=-14                               # stones fall from the rock

effect embral-breath kind=alert loudness=-22 length=5.3 room=24 seconds=0.9
  tone  pitch=196>262@0.2>185@1.01 volume=0>1@0.05>0@1.1 drive=4 vibrato=15 depth=0.06 gain=-15            # a short growl
  noise volume=0>0.6@0.1>1@1.9>0@2.15 band=350>1100@2 sharp=1.2 gain=0                                     # she breathes in
  tone  pitch=73>110@2 volume=0>0.6@1.9>0@2.2 drive=3 gain=-13
  noise volume=1>0.6@0.3>0.5@1.6>0@2.2 band=500>1000@0.4>600@2 sharp=0.6 drive=3 at=2.2                    # she pours out fire
  noise volume=1>0@0.25 low=900>200@0.2 drive=2 at=2.2 gain=2
  noise times=26 within=2.2 at=2.5 volume=1>0@0.03 band=2400 sharp=1.5 gain=-9                             # crackling

effect embral-spits kind=alert loudness=-22 takes=2 vary=0.5 length=2.6 room=20 seconds=0.8
  noise volume=0>0.6@0.06>1@1.32>0@1.55 band=350>1200@1.42 sharp=1.3 gain=1
  tone  pitch=82>123@1.42 volume=0>0.6@1.32>0@1.58 drive=3 gain=-12
  noise volume=1>0.3@0.2>0@0.7 band=700>1700@0.3 sharp=0.8 drive=3 at=1.6
  tone  pitch=294>110@0.25 volume=1>0@0.35 drive=4 at=1.6 gain=-12

effect embral-hurls like=embral-spits shift=-2 kind=alert loudness=-22 takes=2 vary=0.5 length=2.6 room=20 seconds=0.8

effect embral-rages kind=battle loudness=-23 takes=2 vary=0.6 length=1.7 room=20 seconds=0.7
  tone  pitch=220>330@0.2>165@0.9 volume=0>1@0.06>0@1 drive=5 vibrato=16 depth=0.08 gain=-7
  noise times=4 within=0.9 at=0.3 volume=1>0@0.16 band=800>400@0.1 sharp=0.7 drive=2 gain=0                # claws and tail on stone

effect embral-rises kind=alarm loudness=-19 length=3 room=30 seconds=1.2
  play  on=Trombone notes=e+e',b+b',c'+c'',b+b' octave=2 step=0.2 length=0.3 hard=104 rise=5 gain=8        # the enemies' theme: e b c' b
  noise volume=0>0.8@0.5>0@0.9 band=350>900@0.7 sharp=1 gain=14                                            # wings unfold
  tone  pitch=147>294@0.9>220@1.7 volume=0>0.4@0.5>1@0.95>0@1.8 drive=5 vibrato=12 depth=0.06 gain=-9
  play  on=Choir_Aahs notes=e+b,e'+b' octave=3 step=0.5 length=1.4 hard=90 at=0.7 gain=16
