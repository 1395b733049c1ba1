# A side road opens.

effect gate-opens kind=alert loudness=-22 length=1.6 room=25 seconds=0.8
  ring  times=4 within=0.35 pitch=170 partials=1,2.7,5.4 ring=0.1 gain=-4                      # it rattles
  noise at=0.4 volume=1>0@0.07 band=2200                                                       # the seal breaks
  tone  at=0.42 wave=saw pitch=150>260@0.3 vibrato=30 depth=0.08 volume=0>0.6@0.05>0@0.32 band=900 gain=-6   # hinges
  ring  at=0.7 pitch=98 partials=1,2.7,5.4 ring=0.22                                           # the wings strike their posts
