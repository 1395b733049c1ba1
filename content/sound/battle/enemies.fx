# Weapons that only enemies carry.

effect sling-shot kind=battle loudness=-32 takes=4 vary=1.5
  noise volume=0>1@0.05>0@0.15 band=700>2100@0.12 sharp=2.5                   # the sling swings round
  pluck pitch=196 ring=0.06 bright=0.4 at=0.05 gain=-9                        # the sling lets go

effect pebble-hit kind=battle loudness=-32 takes=7 vary=1.5
  tone  pitch=340>170@0.03 volume=1>0@0.06 gain=-2                            # stone on leather
  noise volume=1>0@0.04 band=1100 sharp=0.9                                   # grit

effect heavy-blow kind=battle loudness=-26 takes=4 vary=1.2 softer=3 room=10 seconds=0.4
  ring  pitch=300 partials=1,2.3,3.9 ring=0.11 fall=0.8 gain=0
  tone  pitch=260>98@0.1 volume=1>0@0.2 drive=3 gain=-16
  noise volume=1>0@0.18 band=900>400@0.15 sharp=0.7 gain=4
  noise times=5 within=0.14 at=0.06 volume=1>0@0.03 band=1500 sharp=1.4 gain=4                # the road breaks under the blow

effect heavy-swing kind=battle loudness=-26 takes=3 vary=1.2 room=10 seconds=0.4
  noise volume=0>0.3@0.2>1@0.36>0@0.55 band=320>1100@0.38>500@0.55 sharp=1.8
  ring  pitch=392 partials=1,1.41,2.09,2.83 ring=0.25 fall=0.7 at=0.36 gain=-12
