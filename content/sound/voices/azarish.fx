# Azarish: a warm young voice that goes up as if telling a story.

throat azarish size=0.95 pitch=178>212@0.4>196@0.7>246@1 speed=1.05 rough=0.2

effect azarish-ready kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   azarish text=aya-lorei

effect azarish-goes kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   azarish text=rilo-ma

effect azarish-agrees kind=voice loudness=-23 takes=2 vary=0.7 room=6 seconds=0.3
  say   azarish text=mm-yare

effect azarish-nods kind=voice loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   azarish text=ra

effect azarish-hears kind=voice loudness=-23 takes=3 vary=0.7 room=6 seconds=0.3
  say   azarish text=mei

effect azarish-casts kind=battle loudness=-23 takes=3 vary=0.7 room=14 seconds=0.5
  say   azarish text=ar-arasei size=1.16 pitch=147>220@0.5>294@1 rough=0.4                            # he sounds larger, like the dragon that he is
  noise volume=0>0.7@0.2>0@0.6 band=500>1500@0.5 sharp=1 at=0.1 gain=-12

effect azarish-casts-second kind=battle loudness=-23 takes=2 vary=0.7 room=14 seconds=0.5
  say   azarish text=yora-lasa size=1.16 pitch=165>147@0.3>262@1 rough=0.4
  noise volume=0>0.7@0.2>0@0.6 band=500>1500@0.5 sharp=1 at=0.1 gain=-12

effect azarish-casts-third kind=battle loudness=-23 takes=2 vary=0.7 room=14 seconds=0.5
  say   azarish text=ma-rei-ora size=1.16 pitch=147>196@0.3>175@0.6>277@1 rough=0.4
  noise volume=0>0.7@0.2>0@0.6 band=500>1500@0.5 sharp=1 at=0.1 gain=-12

effect azarish-hurt kind=battle loudness=-28 takes=3 vary=0.9 room=6 seconds=0.3
  say   azarish text=ai speed=1.4 pitch=262>208@1

effect azarish-falls kind=alarm loudness=-22.5 takes=2 vary=0.7 room=8 seconds=0.4
  say   azarish text=arau pitch=233>262@0.2>131@1 speed=0.75
  noise times=7 within=0.4 at=0.5 volume=1>0@0.03 band=2600 sharp=1.5 gain=-14                         # his flame goes out
